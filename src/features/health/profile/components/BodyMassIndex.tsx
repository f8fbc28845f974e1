import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ReadAs } from '@/components/visibility/ReadAs';
import { bandOf, bands, placeOf, scaleStart } from '../logic/bodyMassIndex';

/** A body mass index on its scale, and what it means. */
export function BodyMassIndex({ index }: { index: number }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { text, tone } = bandOf(index);
  return (
    <ReadAs text={`${t('HealthSummary.index')}: ${index}, ${t(text)}`} style={styles.whole}>
      <View style={styles.row}>
        <Text style={styles.name}>{t('HealthSummary.index')}</Text>
        <Text style={styles.index}>{index}</Text>
        <View style={[styles.dot, styles[tone]]} />
        <Text style={styles.meaning}>{t(text)}</Text>
      </View>
      <View style={styles.scale}>
        {bands.map((band, at) => (
          <View
            key={band.text}
            style={[styles.band, styles[band.tone], { flex: band.end - (bands[at - 1]?.end ?? scaleStart) }]}
          />
        ))}
        <View style={[styles.mark, { start: `${placeOf(index) * 100}%` }]} />
      </View>
    </ReadAs>
  );
}

const Styles = ({ colors, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { gap: 12 },
    row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8 },
    name: { ...typography.content_regular, flexGrow: 1, color: text.text_body },
    index: { ...typography.headline_bold, color: text.text_heading },
    dot: { width: 8, height: 8, borderRadius: 4 },
    meaning: { ...typography.content_bold, color: text.text_heading },
    scale: { height: 8, flexDirection: 'row', gap: 2 },
    band: { borderRadius: 4 },
    good: { backgroundColor: colors.status_success_500 },
    fair: { backgroundColor: colors.status_alert_500 },
    poor: { backgroundColor: colors.accent_400 },
    mark: {
      position: 'absolute',
      top: -4,
      width: 16,
      height: 16,
      marginStart: -8,
      borderWidth: 4,
      borderRadius: 8,
      borderColor: text.text_heading,
      backgroundColor: surface.surface_card,
    },
  });
