import { createContext, use } from 'react';
import type { FieldError, InputTexts } from './fieldError';
import { fieldErrorProps } from './fieldErrorProps';

/** The error of a field. `FieldFrame` shows it, and the input or button inside refers to it for screen readers. */
export const FieldErrorContext = createContext<FieldError>({});

export const useFieldErrorProps = (control: 'input' | 'button', input?: InputTexts) =>
  fieldErrorProps(use(FieldErrorContext), control, input);
