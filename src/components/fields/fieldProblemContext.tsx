import { createContext, use } from 'react';
import { fieldErrorProps } from './fieldErrorProps';
import type { FieldError } from './fieldProblem';

/** The error of a field. `FieldFrame` shows it, and the input or button inside refers to it for screen readers. */
export const FieldErrorContext = createContext<FieldError>({});

export const useFieldErrorProps = (control: 'input' | 'button') =>
  fieldErrorProps(use(FieldErrorContext), control);
