/*
 * Puts a gauge on one side and the texts about its value on the other: the meaning, the source and
 * date, and a link to an explanation. The properties it doesn't use itself go to the gauge
 * unchanged.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import type { Reading } from '../../data/readings';
import type { ReadingDisplay } from '../../logic/readingDisplay';
import { SourceAndDate } from '../../profile/components/LatestReading';
import { ExplanationLink, type ExplanationLinkProps } from './ExplanationLink';
import { GaugeGraph } from './GaugeGraph';

interface Props extends ComponentProps<typeof GaugeGraph> {
  /**
   * Used for the source and date only. The number comes from the gauge's properties, so the caller
   * has to keep the two in agreement.
   */
  reading: Reading;
  /**
   * Without it the line for the meaning is left out.
   */
  band?: ReadingDisplay;
  explanation: ExplanationLinkProps;
}

/** A reading on its scale, with its meaning and date. */
export function GaugeRow({ reading, band, explanation, ...gauge }: Props) {
  const { text, typography } = useTokenizedTheme();
  return (
    <View style={styles.row}>
      <GaugeGraph {...gauge} />
      <View style={styles.texts}>
        {band && (
          <Text style={[typography.headline_bold, { color: band.color ?? text.text_heading }]}>
            {band.text}
          </Text>
        )}
        <SourceAndDate reading={reading} />
        <ExplanationLink {...explanation} />
      </View>
    </View>
  );
}

/**
 * The texts take the width that the gauge leaves, and wrap within it.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 20 },
  texts: { flex: 1, gap: 4 },
});
