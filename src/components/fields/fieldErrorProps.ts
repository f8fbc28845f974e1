import { Platform } from 'react-native';
import type { FieldError, InputTexts } from './fieldError';

type GetErrorProps = (
  error: FieldError,
  control: 'input' | 'button',
  input?: InputTexts,
) => { accessibilityHint?: string };

/**
 * On a phone, screen readers say this hint after the label and the value. TalkBack leaves out the label of an input that
 * has a text, so the hint begins with it. The line break is needed: TalkBack ignores a hint that is the same as the label.
 */
export const fieldErrorProps: GetErrorProps = ({ text }, _control, input = {}) => {
  const isLabelLeftOut = Platform.OS === 'android' && !!input.value && !input.secureTextEntry;
  const label = isLabelLeftOut && input.accessibilityLabel;
  return { accessibilityHint: label ? `${label}\n${text ?? ''}` : text || undefined };
};
