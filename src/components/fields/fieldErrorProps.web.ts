import type { FieldError, InputTexts } from './fieldError';

/**
 * In a browser, screen readers say the element that `aria-describedby` refers to. ARIA doesn't allow buttons to be
 * invalid or required.
 */
export const fieldErrorProps = (
  { id, text, isRequired }: FieldError,
  control: 'input' | 'button',
  _input?: InputTexts,
) => ({
  'aria-describedby': text ? id : undefined,
  ...(control === 'input' && { 'aria-invalid': !!text, 'aria-required': isRequired }),
});
