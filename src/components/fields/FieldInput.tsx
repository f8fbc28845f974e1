import type { Ref } from 'react';
import { Platform, StyleSheet, TextInput, type TextInputInstance, type TextInputProps } from 'react-native';
import { supportedLanguageCodes } from '@/base/constants/app';
import { useCurrentLanguage } from '@/base/texts/text';
import { getInputAlignment } from '@/platform/layoutDirection';
import { cleanInput } from './cleanInput';
import { cursorProps } from './cursor';
import { useFieldErrorProps } from './fieldErrorContext';

interface Props extends TextInputProps {
  ref?: Ref<TextInputInstance>;
}

/**
 * The text input of a field. It tells screen readers the error message of its `FieldFrame`. If its style says
 * `textAlign: 'start'`, the text is aligned to the side where reading begins.
 */
export function FieldInput({ style, onChangeText, ...rest }: Props) {
  const isArabic = useCurrentLanguage() === supportedLanguageCodes.AR;
  const startsAtReadingSide = StyleSheet.flatten(style)?.textAlign === 'start';
  // An iPhone would replace names and medicines by similar words. On Android, this would also hide the suggestions.
  const isUncorrected = !rest.multiline && Platform.OS !== 'android';
  return (
    <TextInput
      {...useFieldErrorProps('input', rest)}
      {...cursorProps}
      {...(isUncorrected && { autoCorrect: false })}
      {...rest}
      onChangeText={text => onChangeText?.(cleanInput(text, rest))}
      style={[style, startsAtReadingSide && { textAlign: getInputAlignment(isArabic) }]}
    />
  );
}
