/*
 * Lays a centred message and a loader over the view that contains it. The absolute fill takes no
 * room in the layout and reaches only as far as the parent, so it belongs in a view that spans the
 * page, after the content to be covered. `accessibilityViewIsModal` makes VoiceOver ignore the
 * sibling views.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { DotsLoader } from '@/components/loaders/DotsLoader';

/** Covers a checkout while something is being ordered, or its payment looked at. Nothing can be pressed meanwhile. */
export function Working() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.whole} accessibilityViewIsModal accessibilityLiveRegion="polite">
      <Text style={styles.title}>{t('PackageCheckout.working')}</Text>
      <DotsLoader />
      <Text style={styles.text}>{t('PackageCheckout.pleaseWait')}</Text>
    </View>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    whole: {
      ...StyleSheet.absoluteFill,
      alignItems: 'center',
      justifyContent: 'center',
      gap: 16,
      padding: 24,
      backgroundColor: surface.surface_card,
    },
    title: { ...typography.title_bold, color: text.text_heading, textAlign: 'center' },
    text: { ...typography.subhead_regular, color: text.text_body, textAlign: 'center' },
  });
