/*
 * Draws one bought package as a card with a picture beside its texts. The content is built first
 * and then put either into a pressable frame or into a plain one, depending on `onPress`. The card
 * reads no booking itself: the caller passes in the status and the facts ready to show.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SearchImages } from '@/base/pictures/searchImages';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { SensitiveView } from '@/platform/analytics/sessionRecording';

const { PACKAGES } = AutomationIds;

interface Props {
  name?: string;
  /**
   * Drawn over the fallback picture, which stays visible as long as this one is missing.
   */
  picture?: string;
  /** The state of the package, as soon as it is known. */
  status?: ReactNode;
  /** Shown as separate lines, such as the number of tests, the place, or how the package is paid. */
  facts: readonly (string | false | undefined)[];
  /** Without this function, the card can't be pressed. */
  onPress?: () => void;
}

/** A bought package in a list. */
export function BookedPackageCard({ name, picture, status, facts, onPress }: Props) {
  const t = useText();
  // The styles depend on the theme, so they are made anew on each render and follow a change of
  // its colours.
  const styles = Styles(useTokenizedTheme());
  // Facts are filtered before they are numbered, so a caller can write `condition && text`: from
  // `['3 tests', false, 'Paid']` two lines remain, with the keys 0 and 1. An empty string is
  // dropped as well. The keys are positions, which is enough for plain texts without state. The
  // link is only a text, since the whole card takes the press.
  const content = (
    <SensitiveView style={styles.row} {...renderAutomationIDs(PACKAGES.CARD_CONTAINER)}>
      <View style={styles.picture}>
        <Graphic source={SearchImages.PACKAGE} style={styles.fallbackPicture} />
        <Graphic source={picture} resizeMode="cover" style={StyleSheet.absoluteFill} />
      </View>
      <View style={styles.texts}>
        {status}
        <Text style={styles.name}>{preventLineBreaks(name)}</Text>
        {facts.filter(Boolean).map((fact, index) => (
          <Text key={index} style={styles.fact}>
            {fact}
          </Text>
        ))}
        {onPress && (
          <Text style={styles.link} {...renderAutomationIDs(PACKAGES.PACKAGES_VIEW_DETAILS)}>
            {t('MyPackage.viewDetails')}
          </Text>
        )}
      </View>
    </SensitiveView>
  );
  // Both frames use the same `card` style, so a card looks alike whether or not it can be pressed,
  // apart from the link.
  if (!onPress) return <View style={styles.card}>{content}</View>;
  return (
    <Press onPress={onPress} pressedOpacity={0.6} style={styles.card}>
      {content}
    </Press>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      padding: 16,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    row: { flexDirection: 'row', gap: 12 },
    picture: { width: 80, height: 80, overflow: 'hidden', borderRadius: 8 },
    // Visible if there is no picture.
    fallbackPicture: { width: 80, height: 80 },
    texts: { flex: 1, gap: 4 },
    name: { ...typography.subhead_bold, color: text.text_heading },
    fact: { ...typography.content_regular, color: text.text_body },
    link: { ...typography.content_bold, paddingTop: 4, color: text.action },
  });
