/*
 * Lets the user pick a blood group and then a rhesus factor from two rows of chips, both drawn by
 * Chips. Nothing is stored here: the chosen values come in through value, and each press hands a
 * complete new Blood to onChange. The factor is asked for only once a known group is chosen.
 * Missing answers are marked only while isChecked is set.
 */
import { StyleSheet, Text, View } from 'react-native';
import { DONT_KNOW, STATIC_NAME } from '@/base/constants/health';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { RadioGroup } from '@/components/choices/RadioGroup';
import { ErrorLine } from '@/components/fields/ErrorLine';
import { contentOf, localizedField, type Questions } from '../../logic/questions';
import type { Blood } from '../logic/answers';

/**
 * The value is what gets stored and compared, the label is what the user reads. Values have to be
 * unique within a group of chips, since they are also the React keys.
 */
interface Chip {
  value: string;
  label: string;
}
interface ChipsProps {
  label: string;
  chips: readonly Chip[];
  selected: string;
  onChoose: (value: string) => void;
}

/**
 * Chips that behave as radio buttons: pressing one reports its value, and pressing the selected
 * one reports it again instead of clearing it.
 */
function Chips({ label, chips, selected, onChoose }: ChipsProps) {
  const styles = Styles(useTokenizedTheme());
  return (
    <RadioGroup accessibilityLabel={label} style={styles.chips}>
      {chips.map(({ value, label: text }) => {
        // A strict comparison of strings. An empty selection therefore marks no chip, as long as
        // no chip has an empty value.
        const isSelected = value === selected;
        return (
          <Press
            key={value}
            onPress={() => onChoose(value)}
            accessibilityRole="radio"
            aria-checked={isSelected}
            pressedOpacity={0.6}
            style={[styles.chip, isSelected && styles.chosen]}
          >
            <Text style={[styles.chipText, isSelected && styles.chosenText]}>{text}</Text>
          </Press>
        );
      })}
    </RadioGroup>
  );
}

interface Props {
  questions: Questions;
  value: Blood;
  onChange: (value: Blood) => void;
  /** Whether to mark missing answers, because the user has tried to continue. */
  isChecked: boolean;
}

/** Asks for a blood group and its rhesus factor. Choosing another group clears the factor. */
export function BloodGroupSelectionView({ questions, value, onChange, isChecked }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { bloodGroup, rhesusFactor } = value;
  const groups = contentOf(questions, STATIC_NAME.BG_TYPE);
  // The factors don't depend on the group; the same ones are offered for each.
  const factors = contentOf(questions, STATIC_NAME.BG_RH_FACTOR).values;
  // Used twice: as the visible question and as the label of the group of chips for screen readers.
  const question = t('HealthProfile.selectRhs', { bloodGroup });
  // Groups are stored by their original text and only labelled in the user's language. Factors are
  // stored by subValues, made a string so that it can equal the stored factor. Pressing any group
  // empties the factor, even if that group was already selected: after A with a factor, pressing A
  // again leaves A without one. For DONT_KNOW, the question about the factor and its error are
  // both left out.
  return (
    <View style={styles.page}>
      <Chips
        label={groups.title}
        chips={groups.values.map(option => ({ value: option.text, label: localizedField(option, 'text') }))}
        selected={bloodGroup}
        onChoose={group => onChange({ bloodGroup: group, rhesusFactor: '' })}
      />
      <ErrorLine text={isChecked && !bloodGroup ? t('HealthProfile.bloodTypeValidationError') : undefined} />
      {!!bloodGroup && bloodGroup !== DONT_KNOW && (
        <View style={styles.factor}>
          <Text style={styles.question}>{question}</Text>
          <Chips
            label={question}
            chips={factors.map(option => ({
              value: String(option.subValues),
              label: localizedField(option, 'text'),
            }))}
            selected={rhesusFactor}
            onChoose={factor => onChange({ bloodGroup, rhesusFactor: factor })}
          />
          <ErrorLine text={isChecked && !rhesusFactor ? t('HealthProfile.selectRh') : undefined} />
        </View>
      )}
    </View>
  );
}

/**
 * The styles for the chosen state only hold colours, and come after the basic ones in the style
 * arrays so that they win. The size of a chip stays the same when it is selected.
 */
const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    page: { gap: 12 },
    chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
    chip: {
      minWidth: 68,
      minHeight: 52,
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: 16,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_control,
      backgroundColor: surface.surface_card,
    },
    chosen: { borderColor: surface.surface_primary, backgroundColor: surface.surface_primary },
    chipText: { ...typography.subhead_bold, color: text.text_heading },
    chosenText: { color: text.button_action },
    factor: { gap: 12, padding: 16, borderRadius: 16, backgroundColor: surface.page_background },
    question: { ...typography.subhead_bold, color: text.text_heading },
  });
