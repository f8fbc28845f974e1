import { useRef, useState, type Ref } from 'react';
import { StyleSheet, Text, TextInput, View, type TextInputInstance } from 'react-native';
import { convertArabicToEnglishNumbers } from '@/base/helpers/digits';
import { useText } from '@/base/texts/text';
import { fieldBorder } from '@/base/theme/colors';
import { useThemeOr, type OrbiskTheme } from '@/base/theme/orbisk';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { FieldError } from '../fields/fieldError';
import { fieldErrorProps } from '../fields/fieldErrorProps';

interface Props {
  ref?: Ref<TextInputInstance>;
  theme?: OrbiskTheme;
  value: string;
  onChangeText: (code: string) => void;
  length?: number;
  error?: FieldError;
  autoFocus?: boolean;
  editable?: boolean;
}

/** Returns only the digits, as Latin digits even if the keyboard writes Arabic ones. */
const toLatinDigits = (text: string) => convertArabicToEnglishNumbers(text).replace(/\D/g, '');

/** Returns what was typed or pasted behind this code. */
const getAddedDigits = (digits: string, code: string) =>
  digits.startsWith(code) ? digits.slice(code.length) : '';

/**
 * The cells of a one-time code. A single transparent field lies over all of them, so that a code can be pasted or
 * filled in from the text message, and screen readers can read the code.
 */
export function CodeCells({ ref, value, onChangeText, length = 6, ...rest }: Props) {
  const t = useText();
  const label = t('OtpInput.code');
  const { error = {}, editable = true } = rest;
  const styles = Styles(useThemeOr(rest.theme));
  const [isFocused, setIsFocused] = useState(false);
  const current = Math.min(value.length, length - 1);
  const refusedCode = useRef('');
  function changeCode(text: string) {
    const allDigits = toLatinDigits(text);
    // A letter or a space changes nothing, so the same code mustn't be sent again.
    if (allDigits === value && text !== value) return;
    if (error.text && value.length === length) refusedCode.current = value;
    // What is typed behind a refused code begins the next one. If the user types quickly, a phone's field contains the
    // refused code for some more digits.
    const digits = getAddedDigits(allDigits, refusedCode.current) || allDigits;
    const added = getAddedDigits(digits, value);
    // A whole code that was pasted behind other digits replaces them.
    onChangeText((added.length >= length ? added : digits).slice(0, length));
  }
  return (
    <SensitiveView style={styles.row}>
      {Array.from({ length }, (_, index) => (
        <View
          key={index}
          aria-hidden
          style={[
            styles.cell,
            isFocused && index === current && styles.current,
            !!error.text && styles.wrong,
          ]}
        >
          <Text maxFontSizeMultiplier={1.5} style={styles.digit}>
            {value[index]}
          </Text>
        </View>
      ))}
      <TextInput
        ref={ref}
        {...fieldErrorProps(error, 'input', { value, accessibilityLabel: label })}
        style={styles.field}
        value={value}
        onChangeText={changeCode}
        onFocus={() => setIsFocused(true)}
        onBlur={() => setIsFocused(false)}
        autoFocus={rest.autoFocus}
        editable={editable}
        caretHidden
        allowFontScaling={false}
        inputMode="numeric"
        autoComplete="one-time-code"
        textContentType="oneTimeCode"
        accessibilityLabel={label}
        testID="code_input"
      />
    </SensitiveView>
  );
}

const Styles = ({ colors: { neutralColors, primaryColors, alertColors }, typography }: OrbiskTheme) =>
  StyleSheet.create({
    // Numbers are read from left to right, even in Arabic.
    row: { flexDirection: 'row', direction: 'ltr', gap: 8 },
    cell: {
      flex: 1,
      height: 52,
      maxWidth: 64,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderRadius: 8,
      borderColor: fieldBorder,
      backgroundColor: neutralColors.white,
    },
    wrong: { borderColor: alertColors.danger },
    current: { borderColor: primaryColors._700 },
    digit: { ...typography.title_2_20_bold, color: neutralColors._900, textAlign: 'center' },
    // The text colour hides the field, not its opacity: on an iPhone, a fully transparent view gets no touches.
    field: {
      ...StyleSheet.absoluteFill,
      // The digits are almost on top of each other, and begin before the first cell, so that a touch on any cell puts the
      // cursor behind the last one.
      left: -16,
      fontSize: 16,
      letterSpacing: -7,
      textAlign: 'left',
      writingDirection: 'ltr',
      color: 'transparent',
      outlineStyle: 'solid',
      outlineWidth: 0,
    },
  });
