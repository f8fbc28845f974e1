import { StyleSheet, Text, View } from 'react-native';
import { TransparentButton } from '@/components/buttons/TransparentButton';
import { Press } from '@/components/buttons/Press';
import { RadioGroup } from '@/components/choices/RadioGroup';
import { CustomSvgUri } from '@/components/images/CustomSvgUri';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import type { SpecialityItem } from '@/features/doctors/data/types';

interface Props {
  specialities: readonly SpecialityItem[];
  columns: number;
  chosen?: SpecialityItem;
  onChoose: (speciality: SpecialityItem) => void;
  onSeeAll: () => void;
}

/** Those that are wanted most, to choose one. One that was chosen among all others takes the first place. */
export function SpecialityGrid({ specialities, columns, chosen, onChoose, onSeeAll }: Props) {
  const t = useText();
  const theme = useCustomTheme();
  const styles = Styles(useTokenizedTheme());
  const isAmongThem = !chosen || specialities.some(({ id }) => id === chosen.id);
  const shown = isAmongThem ? specialities : [chosen, ...specialities.slice(1)];
  return (
    <View style={styles.whole}>
      <RadioGroup accessibilityLabel={t('quickBooking.speciality')} style={styles.grid}>
        {shown.map(speciality => {
          const isChosen = speciality.id === chosen?.id;
          return (
            <Press
              key={speciality.id}
              accessibilityRole="radio"
              aria-checked={isChosen}
              accessibilityLabel={speciality.name}
              onPress={() => onChoose(speciality)}
              heldOpacity={0.6}
              style={[styles.cell, { width: `${100 / columns}%` }]}
            >
              <View style={[styles.sign, isChosen && styles.chosen]}>
                <CustomSvgUri uri={speciality.imageUrl ?? ''} width={32} height={32} />
              </View>
              <Text
                numberOfLines={2}
                adjustsFontSizeToFit
                style={[styles.name, isChosen && styles.chosenName]}
              >
                {speciality.name}
              </Text>
            </Press>
          );
        })}
      </RadioGroup>
      <TransparentButton
        theme={theme}
        notRequiredHorizontalSpace
        text={t('DoctorFilter.txtViewMore')}
        onPress={onSeeAll}
      />
    </View>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { gap: 8 },
    grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 16 },
    cell: { alignItems: 'center', gap: 8 },
    sign: {
      width: 64,
      height: 64,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 2,
      borderRadius: 32,
      borderColor: surface.surface_primary_lighter,
      backgroundColor: surface.surface_primary_lighter,
    },
    chosen: { borderColor: border.border_information, backgroundColor: surface.surface_primary_light },
    name: { ...typography.footer_medium, color: text.text_heading, textAlign: 'center' },
    chosenName: { ...typography.footer_bold, color: text.action, textAlign: 'center' },
  });
