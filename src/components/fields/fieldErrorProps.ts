import type { FieldError } from './fieldError';

type GetErrorProps = (error: FieldError, control: 'input' | 'button') => { accessibilityHint?: string };

/** On a phone, screen readers say the error after the label and the value. */
export const fieldErrorProps: GetErrorProps = ({ text }) => ({ accessibilityHint: text || undefined });
