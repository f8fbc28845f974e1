import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ReadAs } from '@/components/visibility/ReadAs';
import type { ShownBand } from '../../logic/bandsShown';
import { worded } from '../../logic/questions';

/** From which pressures on each grade begins. */
export function PressureBands({ bands }: { bands: readonly ShownBand[] }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.table}>
      {bands.map(band => {
        const name = worded(band, 'status');
        const [systolic, diastolic] = [worded(band, 'systolic'), worded(band, 'diastolic')];
        return (
          <ReadAs
            key={band.status}
            text={`${name}: ${t('HealthProfile.systolic')} ${systolic}, ${t('HealthProfile.diastolic')} ${diastolic}`}
            style={styles.row}
          >
            <Text style={[styles.name, { color: band.color }]}>{name}</Text>
            {[systolic, diastolic].map((range, index) => (
              <View key={index} style={styles.cell}>
                <Text style={styles.small}>
                  {t(index ? 'HealthProfile.diastolic' : 'HealthProfile.systolic')}
                </Text>
                <Text style={styles.range}>{range}</Text>
              </View>
            ))}
          </ReadAs>
        );
      })}
    </View>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    table: { paddingVertical: 16 },
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      paddingVertical: 12,
      borderBottomWidth: 1,
      borderBottomColor: border.border_default,
    },
    name: { ...typography.content_bold, flex: 1 },
    cell: { flex: 1, gap: 2 },
    small: { ...typography.footer_medium, color: text.text_body },
    range: { ...typography.content_bold, color: text.text_heading },
  });
