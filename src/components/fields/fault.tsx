import { createContext, use } from 'react';
import { fieldErrorProps } from './fieldErrorProps';
import type { FieldProblem } from './faultTypes';

/** What is wrong with a field: its frame says it, and the input or button inside it refers to that. */
export const FieldFault = createContext<FieldProblem>({});

export const useFaultProps = (control: 'input' | 'button') => fieldErrorProps(use(FieldFault), control);
