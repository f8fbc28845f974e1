import { StyleSheet, Text } from 'react-native';
import { analyticsGenderPrefHCEvent } from '@/base/analytics/events/homecareBooking';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { RadioGroup } from '@/components/choices/RadioGroup';
import { Graphic } from '@/components/images/Graphic';
import { Section } from '@/components/screen/Section';
import { GENDER_LIST } from '../../logic/careSlots';

interface Props {
  /** The selected title itself, which is the value for the server. */
  gender?: string;
  onChoose: (gender: string) => void;
}

/** Asks whether a man or a woman should come. */
export function CaregiverGenderPicker({ gender, onChoose }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <Section title={t('HomecareCheckout.genderTitle')}>
      <RadioGroup accessibilityLabel={t('HomecareCheckout.genderTitle')} style={styles.choices}>
        {GENDER_LIST.map(({ _id, title, icon }) => {
          const isSelected = title === gender;
          return (
            <Press
              key={_id}
              accessibilityRole="radio"
              aria-checked={isSelected}
              onPress={() => {
                void analyticsGenderPrefHCEvent(title, t('GAHomecare.homecareCheckout'));
                // A second press clears the choice. The server may have stored it already, and only an empty text
                // clears it there.
                onChoose(isSelected ? '' : title);
              }}
              pressedOpacity={0.6}
              style={[styles.choice, isSelected && styles.chosen]}
            >
              <Graphic source={icon} style={styles.icon} />
              <Text style={styles.word}>{title}</Text>
            </Press>
          );
        })}
      </RadioGroup>
      <Text style={styles.note}>{t('HomecareCheckout.note') + t('HomecareCheckout.noteForGender')}</Text>
    </Section>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    choices: { flexDirection: 'row', gap: 12 },
    choice: {
      flex: 1,
      minHeight: 56,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: 8,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: border.border_control,
    },
    chosen: { borderColor: surface.surface_primary, backgroundColor: surface.surface_primary_light },
    icon: { width: 22, height: 22 },
    word: { ...typography.subhead_bold, flexShrink: 1, color: text.text_heading },
    note: { ...typography.footer_medium, color: text.text_body },
  });
