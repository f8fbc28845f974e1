/*
 * Renders a pressable row with a picture, a title and an optional subtitle, and highlights the
 * given words in both texts. The row has one label for screen readers, which joins the texts and,
 * for a prescription medicine, the same translated text that `RxBadge` uses. What a press opens is
 * up to the caller.
 */
import { StyleSheet, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic, type ImageSource } from '@/components/images/Graphic';
import { joinLabels } from '@/components/visibility/joinLabels';
import { HighlightedText } from '@/features/doctors/shared/cards/HighlightedText';
import { RxBadge } from './RxBadge';

interface Props {
  picture: ImageSource;
  title: string;
  /**
   * If this is undefined or empty, its text is left out, and the title alone is centred beside the
   * picture.
   */
  subTitle?: string;
  /** True for a medicine that needs a prescription. */
  isRx?: boolean;
  /** The words to highlight. */
  searchTerms: readonly string[];
  onPress: () => void;
}

/** One suggestion below the search field. */
export function SuggestionRow({ picture, title, subTitle, isRx, searchTerms: words, onPress }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <Press
      onPress={onPress}
      pressedOpacity={0.6}
      accessibilityLabel={joinLabels(title, subTitle, isRx && t('rx.rxRequired'))}
      style={styles.row}
    >
      <View>
        <Graphic source={picture} style={styles.picture} />
        {!!isRx && <RxBadge />}
      </View>
      <View style={styles.texts}>
        <HighlightedText text={title} searchTerms={words} numberOfLines={2} style={styles.title} />
        {!!subTitle && (
          <HighlightedText text={subTitle} searchTerms={words} numberOfLines={2} style={styles.subTitle} />
        )}
      </View>
    </Press>
  );
}

/**
 * The picture with its padding and border needs only 49, so `minHeight` keeps short rows at 60,
 * while longer texts can make a row higher. `flex: 1` limits the texts to the width beside the
 * picture, so they wrap within the row.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: {
      minHeight: 60,
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      paddingHorizontal: 16,
      paddingVertical: 8,
      borderBottomWidth: 1,
      borderBottomColor: border.border_default,
    },
    picture: { width: 32, height: 32 },
    texts: { flex: 1, gap: 2 },
    title: { ...typography.subhead_medium, color: text.text_heading },
    subTitle: { ...typography.content_regular, color: text.text_body },
  });
