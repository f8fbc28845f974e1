import { useId } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { fieldBorder } from '@/base/theme/colors';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { RadioGroup } from '@/components/choices/RadioGroup';
import { fieldErrorProps } from '@/components/fields/fieldErrorProps';
import type { GenderOption } from '../logic/genders';
import { FieldError } from './FieldError';

interface Props {
  options: readonly GenderOption[];
  selectedKey: string;
  error?: string;
  onChoose: (option: GenderOption) => void;
}

/** Shows the options beside each other, instead of in a list that opens. */
export function GenderChoice({ options, selectedKey, error, onChoose }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const id = useId();
  return (
    <View style={styles.field}>
      <RadioGroup accessibilityLabel={t('LoginFlow.gender')} style={styles.row}>
        {options.map(option => {
          const isChosen = option.key === selectedKey;
          return (
            <Press
              key={option.key}
              {...fieldErrorProps({ id, text: error }, 'button')}
              accessibilityRole="radio"
              aria-checked={isChosen}
              onPress={() => onChoose(option)}
              pressedOpacity={0.6}
              style={[styles.option, !!error && styles.wrong, isChosen && styles.chosen]}
            >
              <Text style={[styles.label, isChosen && styles.chosenLabel]}>{option.label}</Text>
            </Press>
          );
        })}
      </RadioGroup>
      <FieldError id={id} text={error} />
    </View>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    field: { gap: 4 },
    row: { flexDirection: 'row', gap: 12 },
    option: {
      flex: 1,
      minHeight: 48,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderRadius: 8,
      borderColor: fieldBorder,
      backgroundColor: surface.surface_card,
    },
    wrong: { borderColor: border.border_error },
    chosen: { borderColor: border.border_information, backgroundColor: surface.surface_primary_lighter },
    label: { ...typography.content_regular, color: text.text_body },
    chosenLabel: { ...typography.content_bold, color: text.text_highlight_primary },
  });
