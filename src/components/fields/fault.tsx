import { createContext, use } from 'react';
import { faultProps } from './faultProps';
import type { Fault } from './faultTypes';

/** What is wrong with a field: its frame says it, and the input or button inside it refers to that. */
export const FieldFault = createContext<Fault>({});

export const useFaultProps = (control: 'input' | 'button') => faultProps(use(FieldFault), control);
