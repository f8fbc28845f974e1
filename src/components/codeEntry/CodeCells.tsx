import { useState, type Ref } from 'react';
import { StyleSheet, Text, TextInput, View, type TextInputInstance } from 'react-native';
import { convertArabicToEnglishNumbers } from '@/base/helpers/digits';
import { useText } from '@/base/texts/text';
import { useThemeOr, type OrbiskTheme } from '@/base/theme/orbisk';
import { fieldEdge } from '@/base/theme/ramps';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { fieldErrorProps } from '../fields/fieldErrorProps';
import type { FieldProblem } from '../fields/faultTypes';

interface Props {
  ref?: Ref<TextInputInstance>;
  theme?: OrbiskTheme;
  value: string;
  onChangeText: (code: string) => void;
  length?: number;
  fault?: FieldProblem;
  autoFocus?: boolean;
  editable?: boolean;
}

/** Latin digits, whichever ones the keyboard writes; nothing else. */
const digitsOf = (text: string) => convertArabicToEnglishNumbers(text).replace(/\D/g, '');

/**
 * The cells of a one-time code. One field lies over all of them, so that a code can be pasted, filled in from the
 * message, and read to those who don't see the cells.
 */
export function CodeCells({ ref, value, onChangeText, length = 6, ...given }: Props) {
  const t = useText();
  const { fault = {}, editable = true } = given;
  const styles = Styles(useThemeOr(given.theme));
  const [isFocused, setIsFocused] = useState(false);
  const current = Math.min(value.length, length - 1);
  return (
    <SensitiveView style={styles.row}>
      {Array.from({ length }, (_, place) => (
        <View
          key={place}
          aria-hidden
          style={[
            styles.cell,
            isFocused && place === current && styles.current,
            !!fault.text && styles.wrong,
          ]}
        >
          <Text maxFontSizeMultiplier={1.5} style={styles.digit}>
            {value[place]}
          </Text>
        </View>
      ))}
      <TextInput
        ref={ref}
        {...fieldErrorProps(fault, 'input')}
        style={styles.field}
        value={value}
        onChangeText={text => onChangeText(digitsOf(text).slice(0, length))}
        onFocus={() => setIsFocused(true)}
        onBlur={() => setIsFocused(false)}
        autoFocus={given.autoFocus}
        editable={editable}
        caretHidden
        inputMode="numeric"
        autoComplete="one-time-code"
        textContentType="oneTimeCode"
        accessibilityLabel={t('OtpInput.code')}
        testID="code_input"
      />
    </SensitiveView>
  );
}

const Styles = ({ colors: { neutralColors, primaryColors, alertColors }, typography }: OrbiskTheme) =>
  StyleSheet.create({
    // Numbers are read from left to right in Arabic too.
    row: { flexDirection: 'row', direction: 'ltr', gap: 8 },
    cell: {
      flex: 1,
      height: 52,
      maxWidth: 64,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderRadius: 8,
      borderColor: fieldEdge,
      backgroundColor: neutralColors.white,
    },
    wrong: { borderColor: alertColors.danger },
    current: { borderColor: primaryColors._700 },
    digit: { ...typography.title_2_20_bold, color: neutralColors._900, textAlign: 'center' },
    // Not by its opacity: an iPhone gives a fully transparent view no touches.
    field: { ...StyleSheet.absoluteFill, color: 'transparent', outlineStyle: 'solid', outlineWidth: 0 },
  });
