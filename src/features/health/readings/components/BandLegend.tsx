/*
 * Lists bands as a wrapping row, each with a coloured dot, its name and, where there is one, its
 * range. The texts come from the band's own localized fields, the colours from the band or else
 * from the theme. With no bands nothing is shown, so callers can pass an empty list.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { localizedField } from '../../logic/questions';
import type { BandConfig } from '../../logic/readingDisplay';

/** The possible meanings of a kind of reading, with their values if these are the same for everybody. */
export function BandLegend({ bands }: { bands: readonly BandConfig[] }) {
  const styles = Styles(useTokenizedTheme());
  // Stands after the theme hook, because React needs the same hooks to run at every render.
  if (!bands.length) return null;
  return (
    <View style={styles.legend}>
      {bands.map(band => {
        // May be empty. The name then stands alone, without an empty line below it.
        const range = localizedField(band, 'value');
        // The status is the key, so it has to be unique in the list. `accessible` makes a screen
        // reader read name and range as one item.
        return (
          <View key={band.status} accessible style={styles.band}>
            <View style={[styles.dot, !!band.color && { backgroundColor: band.color }]} />
            <View>
              <Text style={[styles.name, !!band.color && { color: band.color }]}>
                {localizedField(band, 'status')}
              </Text>
              {!!range && <Text style={styles.range}>{range}</Text>}
            </View>
          </View>
        );
      })}
    </View>
  );
}

/**
 * The colours here are the defaults. A band without a colour adds `false` to the style list, which
 * React Native ignores.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    legend: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: 20, rowGap: 12 },
    band: { flexDirection: 'row', gap: 8 },
    dot: { width: 10, height: 10, marginTop: 5, borderRadius: 5, backgroundColor: border.border_default },
    name: { ...typography.footer_bold, color: text.text_heading },
    range: { ...typography.footer_medium, color: text.text_body },
  });
