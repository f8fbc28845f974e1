/*
 * Shows a body mass index as a number with its meaning, and as a mark on a row of coloured bands.
 * The bands and the meaning both come from the configured status readings. Screen readers get a
 * single text with the index and its meaning instead of the separate parts.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { joinLabels } from '@/components/visibility/joinLabels';
import { ScreenReaderText } from '@/components/visibility/ScreenReaderText';
import type { BodyReading } from '../../data/readings';
import { getBmiDisplay, useBodyConfig } from '../../logic/readingDisplay';
import { bmiScale } from '../../logic/scales';

interface Props {
  bmi: number | string;
  /** The patient's readings, if they are known. The latest has to be the last. */
  readings?: readonly BodyReading[];
}

/** A body mass index on its scale, with its meaning. */
export function BodyMassIndex({ bmi, readings = [] }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { bmiStatusReading = [] } = useBodyConfig();
  // Rounded to one decimal before anything else uses it, so that the number, its meaning and the
  // mark agree: 24.96 becomes 249.6, then 250, then 25. A string is converted first.
  const index = Math.round(Number(bmi) * 10) / 10;
  const { text, color } = getBmiDisplay(bmiStatusReading, index, readings);
  const { start, bands } = bmiScale(bmiStatusReading);
  // The share of the scale that lies before the index. On a scale from 15 to 40, an index of 25
  // gives 10 / 25 = 0.4. The scale needs at least one band, because its end is read from the last.
  const position = (index - start) / (bands.at(-1)!.end - start);
  // Each band is as wide as its range, which begins where the previous band ends, or at start for
  // the first. The mark is held between 0 and 100%, so an index of 45 on a scale from 15 to 40
  // stays at the right end instead of leaving the card.
  return (
    <ScreenReaderText text={joinLabels(`${t('HealthSummary.index')}: ${index}`, text)} style={styles.whole}>
      <View style={styles.row}>
        <Text style={styles.name}>{t('HealthSummary.index')}</Text>
        <Text style={styles.index}>{index}</Text>
        {/* The colour is shown as a dot, because coloured text is hard to read on some cards. */}
        <View style={[styles.dot, !!color && { backgroundColor: color }]} />
        <Text style={styles.meaning}>{text}</Text>
      </View>
      <View style={styles.scale}>
        {bands.map((band, bandIndex) => (
          <View
            key={band.end}
            style={[
              styles.band,
              !!band.color && { backgroundColor: band.color },
              { flex: band.end - (bands[bandIndex - 1]?.end ?? start) },
            ]}
          />
        ))}
        <View style={[styles.mark, { start: `${Math.min(1, Math.max(0, position)) * 100}%` }]} />
      </View>
    </ScreenReaderText>
  );
}

/**
 * The mark is 16 wide and high on a bar of 8: the negative start margin puts its centre on the
 * position, and top: -4 centres it vertically.
 */
const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { gap: 12 },
    row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8 },
    name: { ...typography.content_regular, flexGrow: 1, color: text.text_body },
    index: { ...typography.headline_bold, color: text.text_heading },
    dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: border.border_default },
    meaning: { ...typography.content_bold, color: text.text_heading },
    scale: { height: 8, flexDirection: 'row', gap: 2 },
    band: { borderRadius: 4, backgroundColor: border.border_default },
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
