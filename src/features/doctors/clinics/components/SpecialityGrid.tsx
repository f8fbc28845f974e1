import { ScrollView, StyleSheet, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { RadioGroup } from '@/components/choices/RadioGroup';
import type { SpecialityItem } from '../../data/types';
import { SpecialityBox } from '../../shared/SpecialityBox';

interface Props {
  specialities: readonly SpecialityItem[];
  selectedId?: string;
  onSelect: (speciality: SpecialityItem) => void;
}

/** The specialities of a clinic, to filter its doctors by one of them. Five or more are shown in two rows. */
export function SpecialityGrid({ specialities, selectedId, onSelect }: Props) {
  const t = useText();
  const columns = specialities.length > 4 ? Math.ceil(specialities.length / 2) : specialities.length;
  const rows = [specialities.slice(0, columns), specialities.slice(columns)].filter(({ length }) => length);
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.whole}>
      <RadioGroup accessibilityLabel={t('clinicDetail.speciality')} style={styles.rows}>
        {rows.map((row, index) => (
          <View key={index} style={styles.row}>
            {row.map(speciality => (
              <SpecialityBox
                key={speciality.id}
                item={speciality}
                isSelected={speciality.id === selectedId}
                onSelect={() => onSelect(speciality)}
                width={104}
                showsDoctorCount
              />
            ))}
          </View>
        ))}
      </RadioGroup>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  // To both edges of the screen.
  whole: { marginHorizontal: -16 },
  rows: { gap: 16, paddingHorizontal: 16 },
  row: { flexDirection: 'row', gap: 12 },
});
