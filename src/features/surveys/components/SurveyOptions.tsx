import { StyleSheet, Text } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { CheckBoxRow } from '@/components/choices/CheckBoxRow';
import { RadioGroup } from '@/components/choices/RadioGroup';

interface Props {
  label?: string;
  options: readonly { optionName: string }[];
  /** The selected option, or a list of them if the user can select several. */
  answer?: string | string[];
  onChange: (answer: string | string[]) => void;
}

/** The options of a survey question. */
export function SurveyOptions({ label, options, answer, onChange }: Props) {
  const styles = Styles(useTokenizedTheme());
  if (Array.isArray(answer))
    return options.map(({ optionName }) => (
      <CheckBoxRow
        key={optionName}
        label={optionName}
        isOn={answer.includes(optionName)}
        onChange={isOn =>
          onChange(isOn ? [...answer, optionName] : answer.filter(name => name !== optionName))
        }
      />
    ));
  return (
    <RadioGroup accessibilityLabel={label} style={styles.row}>
      {options.map(({ optionName }) => (
        <Press
          key={optionName}
          accessibilityRole="radio"
          aria-checked={answer === optionName}
          onPress={() => onChange(optionName)}
          pressedOpacity={0.6}
          style={[styles.pill, answer === optionName && styles.chosen]}
        >
          <Text style={[styles.text, answer === optionName && styles.chosenText]}>{optionName}</Text>
        </Press>
      ))}
    </RadioGroup>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 8, rowGap: 12 },
    pill: {
      minHeight: 36,
      justifyContent: 'center',
      paddingHorizontal: 16,
      borderWidth: 1,
      borderRadius: 24,
      borderColor: border.border_control,
    },
    chosen: { borderColor: border.border_information, backgroundColor: surface.surface_primary_light },
    text: { ...typography.content_regular, color: text.text_heading },
    chosenText: { ...typography.content_bold },
  });
