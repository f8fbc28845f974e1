import { StyleSheet, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { TransparentButton } from '@/components/buttons/TransparentButton';
import { RadioGroup } from '@/components/choices/RadioGroup';
import type { SpecialityItem } from '@/features/doctors/data/types';
import { SpecialityBox } from '@/features/doctors/shared/SpecialityBox';

interface Props {
  specialities: readonly SpecialityItem[];
  columns: number;
  selectedSpeciality?: SpecialityItem;
  onChoose: (speciality: SpecialityItem) => void;
  onSeeAll: () => void;
}

/** The most popular specialities. If the user has chosen another one from the whole list, it is shown first. */
export function SpecialityGrid({ specialities, columns, selectedSpeciality, onChoose, onSeeAll }: Props) {
  const t = useText();
  const isListed = !selectedSpeciality || specialities.some(({ id }) => id === selectedSpeciality.id);
  const visibleSpecialities = isListed ? specialities : [selectedSpeciality, ...specialities.slice(1)];
  return (
    <View style={styles.whole}>
      <RadioGroup accessibilityLabel={t('quickBooking.speciality')} style={styles.grid}>
        {visibleSpecialities.map(speciality => (
          <SpecialityBox
            key={speciality.id}
            item={speciality}
            isSelected={speciality.id === selectedSpeciality?.id}
            onSelect={() => onChoose(speciality)}
            width={`${100 / columns}%`}
          />
        ))}
      </RadioGroup>
      <TransparentButton
        notRequiredHorizontalSpace
        itemName={t('quickBooking.speciality')}
        text={t('DoctorFilter.txtViewMore')}
        onPress={onSeeAll}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  whole: { gap: 8 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 16 },
});
