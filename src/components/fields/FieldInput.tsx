import type { Ref } from 'react';
import { TextInput, type TextInputInstance, type TextInputProps } from 'react-native';
import { useFaultProps } from './fault';

interface Props extends TextInputProps {
  ref?: Ref<TextInputInstance>;
}

/** The input of a field. It knows what its frame says to be wrong with it. */
export const FieldInput = (given: Props) => <TextInput {...useFaultProps('input')} {...given} />;
