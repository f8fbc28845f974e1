import { StyleSheet, Text, View } from 'react-native';
import { createEvent } from '@/base/analytics/events';
import { fastly } from '@/base/helpers/imageAddress';
import { scale } from '@/base/helpers/screenSize';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { joinLabels } from '@/components/visibility/joinLabels';
import type { BlockProps, ContentItem } from '../logic/components';
import { openContentLink } from '../logic/openContentLink';
import { useBlockAnalytics } from '../logic/useBlockAnalytics';
import { BlockFrame } from './BlockFrame';

/**
 * A list of cards that explain something, each with a link. On older pages titles may have two lines, and pictures
 * contain text.
 */
export function InfoContainer({ data }: BlockProps) {
  const { screen_name, page_type } = useBlockAnalytics();
  const { media = [] } = data;
  const isOlderPage = !!data.component_type;
  const styles = Styles(useTokenizedTheme(), isOlderPage);
  if (!media.length) return null;

  function press({ mobileLink, title }: ContentItem) {
    openContentLink(mobileLink);
    void createEvent('info_card_click', { screen_name, page_type, card_name: title });
  }
  return (
    <BlockFrame data={{ ...data, textColor: undefined, viewAll: undefined }}>
      <View style={styles.cards}>
        {media.map((card, index) => (
          <View key={card.id ?? index} style={styles.card}>
            {/* Hidden from screen readers: the button below has the same link. */}
            <Press
              aria-hidden
              tabIndex={-1}
              onPress={() => press(card)}
              pressedOpacity={0.8}
              style={styles.picture}
            >
              <Graphic
                source={fastly(card.mobile, { height: 500 })}
                resizeMode={isOlderPage ? 'stretch' : 'cover'}
                style={StyleSheet.absoluteFill}
              />
            </Press>
            <View style={styles.texts}>
              <Text numberOfLines={isOlderPage ? 2 : 1} style={styles.title}>
                {preventLineBreaks(card.title)}
              </Text>
              <Text numberOfLines={3} style={styles.description}>
                {preventLineBreaks(card.description)}
              </Text>
            </View>
            <Press
              accessibilityRole="link"
              accessibilityLabel={joinLabels(card.buttonText, card.title)}
              onPress={() => press(card)}
              pressedOpacity={0.8}
              style={styles.button}
            >
              <Text style={styles.buttonText}>{card.buttonText}</Text>
            </Press>
          </View>
        ))}
      </View>
    </BlockFrame>
  );
}

const Styles = ({ colors, text, typography }: TokenizedTheme, isOlderPage: boolean) =>
  StyleSheet.create({
    cards: { gap: 16, paddingHorizontal: 16 },
    card: {
      borderWidth: 1,
      borderRadius: 8,
      borderColor: colors.neutral_200,
      overflow: 'hidden',
      backgroundColor: colors.neutral_0,
    },
    picture: {
      ...(isOlderPage ? { aspectRatio: 2.25 } : { height: scale(142) }),
      backgroundColor: colors.neutral_100,
    },
    texts: { gap: 4, padding: 16 },
    title: { ...typography.content_bold, color: text.text_heading },
    description: { ...typography.content_regular, color: text.text_body },
    button: {
      minHeight: 44,
      justifyContent: 'center',
      marginBottom: 16,
      marginHorizontal: 16,
      paddingVertical: 8,
      borderRadius: 8,
      backgroundColor: colors.primary_400,
    },
    buttonText: { ...typography.content_bold, color: text.button_action, textAlign: 'center' },
  });
