/*
 * Draws a membership number as a barcode, with the number in plain text below it. getBarcode turns
 * the number into bars and a total width, and the component joins the bars into a single SVG path.
 */
import { StyleSheet, Text, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { useText } from '@/base/texts/text';
import { neutral } from '@/base/theme/colors';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { getBarcode } from '../logic/barcode';

/**
 * Used for the drawn height and for the viewBox, so the bars aren't scaled vertically.
 */
const HEIGHT = 80;

/** The number of the membership with its barcode, for the scanner in the pharmacy. */
export function MembershipCard({ number }: { number: string }) {
  const t = useText();
  const { text, typography, border } = useTokenizedTheme();
  const { bars, width } = getBarcode(number);
  // A bar with start 4 and width 2 becomes "M4 0h2v80h-2z". The viewBox is stretched to the full
  // width without keeping its aspect ratio: 100 units on 300 points make each unit 3 points wide,
  // so the bars keep their relative widths.
  return (
    <SensitiveView
      accessible
      accessibilityLabel={`${t('LoyaltySecure.card')}: ${number}`}
      style={[styles.card, { borderColor: border.border_default }]}
    >
      <Text style={[typography.content_semibold, { color: text.text_body }]}>{t('LoyaltySecure.card')}</Text>
      {/* Scanners need dark bars on a white background, with white space around them. */}
      <View style={styles.code}>
        <Svg width="100%" height={HEIGHT} viewBox={`0 0 ${width} ${HEIGHT}`} preserveAspectRatio="none">
          <Path
            d={bars.map(bar => `M${bar.start} 0h${bar.width}v${HEIGHT}h-${bar.width}z`).join('')}
            fill={neutral.black}
          />
        </Svg>
      </View>
      <Text style={[typography.subhead_bold, { color: text.text_heading }]}>{number}</Text>
    </SensitiveView>
  );
}

/**
 * The horizontal padding lies inside the white view, so it adds to the white space beside the
 * bars. The white is fixed and doesn't follow the theme.
 */
const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    gap: 8,
    padding: 16,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 12,
  },
  code: { alignSelf: 'stretch', paddingHorizontal: 12, backgroundColor: neutral.white },
});
