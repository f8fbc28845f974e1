import type { TextInputProps } from 'react-native';

export interface FieldError {
  /** The id of the element that contains the text. */
  id?: string;
  text?: string | null;
  isRequired?: boolean;
}

/** What screen readers say about a text input. */
export type InputTexts = Pick<TextInputProps, 'accessibilityLabel' | 'secureTextEntry' | 'value'>;
