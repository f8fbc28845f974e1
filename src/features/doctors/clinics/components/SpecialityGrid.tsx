import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Press } from '@/components/buttons/Press';
import { RadioGroup } from '@/components/choices/RadioGroup';
import { CustomSvgUri } from '@/components/images/CustomSvgUri';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import type { SpecialityItem } from '../../data/types';
import { specialityName } from '../logic/clinicFacts';
import { renderAutomationIDs } from '@/components/automation/ids';

interface Props {
  specialities: readonly SpecialityItem[];
  selectedId?: string;
  onSelect: (speciality: SpecialityItem) => void;
}

/** The specialities of a clinic, of which one narrows its doctors: in two rows when there are five or more. */
export function SpecialityGrid({ specialities, selectedId, onSelect }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const columns = specialities.length > 4 ? Math.ceil(specialities.length / 2) : specialities.length;
  const rows = [specialities.slice(0, columns), specialities.slice(columns)].filter(({ length }) => length);
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.whole}>
      <RadioGroup style={styles.rows}>
        {rows.map((row, index) => (
          <View key={index} style={styles.row}>
            {row.map(speciality => {
              const isSelected = speciality.id === selectedId;
              return (
                <Press
                  key={speciality.id}
                  accessibilityRole="radio"
                  aria-checked={isSelected}
                  onPress={() => onSelect(speciality)}
                  heldOpacity={0.6}
                  style={styles.tile}
                >
                  <View style={[styles.sign, isSelected && styles.selectedSign]}>
                    <CustomSvgUri uri={speciality.imageUrl ?? ''} width={32} height={32} />
                  </View>
                  <Text
                    {...renderAutomationIDs('name')}
                    numberOfLines={2}
                    style={[styles.name, isSelected && styles.selectedName]}
                  >
                    {specialityName(speciality)}
                  </Text>
                  <Text style={styles.count}>
                    {t('DoctorCards.doctors', { count: speciality.doctorCount ?? 0 })}
                  </Text>
                </Press>
              );
            })}
          </View>
        ))}
      </RadioGroup>
    </ScrollView>
  );
}

const Styles = ({ border, colors, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    // To both edges of the screen.
    whole: { marginHorizontal: -16 },
    rows: { gap: 16, paddingHorizontal: 16 },
    row: { flexDirection: 'row', gap: 12 },
    tile: { width: 104, alignItems: 'center', gap: 4 },
    sign: {
      width: 72,
      height: 72,
      alignItems: 'center',
      justifyContent: 'center',
      marginBottom: 4,
      borderWidth: 2,
      borderRadius: 36,
      borderColor: surface.surface_card,
      backgroundColor: colors.primary_100,
    },
    selectedSign: { borderColor: border.border_information },
    name: { ...typography.content_semibold, textAlign: 'center', color: text.text_heading },
    selectedName: { ...typography.content_bold, textAlign: 'center', color: text.action },
    count: { ...typography.caption_medium, color: text.text_body },
  });
