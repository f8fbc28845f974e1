import { useId, type Ref } from 'react';
import { StyleSheet, View, type TextInputInstance } from 'react-native';
import { CodeCells } from '@/components/codeEntry/CodeCells';
import { CODE_LENGTH } from '@/server/network/endpoints/loginService';
import { FieldError } from './FieldError';

interface Props {
  ref?: Ref<TextInputInstance>;
  value: string;
  error?: string | null;
  onChangeText: (code: string) => void;
  editable?: boolean;
  autoFocus?: boolean;
}

/** The field for a one-time code, with its error. */
export function CodeField({ error, ...rest }: Props) {
  const id = useId();
  return (
    <View style={styles.field}>
      <CodeCells length={CODE_LENGTH} error={{ id, text: error }} {...rest} />
      <FieldError id={id} text={error} />
    </View>
  );
}

const styles = StyleSheet.create({ field: { gap: 8 } });
