import { useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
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
  chosenId?: string;
  onChoose: (speciality: SpecialityItem) => void;
}

/** Specialities to choose one of: two rows at first. */
export function SpecialityGrid({ specialities, chosenId, onChoose }: Props) {
  const t = useText();
  const theme = useCustomTheme();
  const styles = Styles(useTokenizedTheme());
  const columns = useWindowDimensions().width > 375 ? 4 : 3;
  const [isWhole, setIsWhole] = useState(false);
  const shown = isWhole ? specialities : specialities.slice(0, columns * 2);
  return (
    <View style={styles.whole}>
      <RadioGroup accessibilityLabel={t('quickBooking.speciality')} style={styles.grid}>
        {shown.map(speciality => {
          const isChosen = speciality.id === chosenId;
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
      {specialities.length > columns * 2 && (
        <TransparentButton
          theme={theme}
          notRequiredHorizontalSpace
          text={t(isWhole ? 'DoctorFilter.txtViewLess' : 'DoctorFilter.txtViewMore')}
          onPress={() => setIsWhole(!isWhole)}
        />
      )}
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
