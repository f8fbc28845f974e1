import type { Ref } from 'react';
import { StyleSheet, TextInput, type TextInputInstance, type TextInputProps } from 'react-native';
import { supportedLanguageCodes } from '@/base/constants/app';
import { useCurrentLanguage } from '@/base/texts/text';
import { typedSide } from '@/platform/layoutDirection';
import { useFaultProps } from './fault';

interface Props extends TextInputProps {
  ref?: Ref<TextInputInstance>;
}

/**
 * The input of a field. It knows what its frame says to be wrong with it. What is typed begins where reading does, if
 * its style says "start".
 */
export function FieldInput({ style, ...given }: Props) {
  const isArabic = useCurrentLanguage() === supportedLanguageCodes.AR;
  const turns = StyleSheet.flatten(style)?.textAlign === 'start';
  return (
    <TextInput
      {...useFaultProps('input')}
      {...given}
      style={[style, turns && { textAlign: typedSide(isArabic) }]}
    />
  );
}
