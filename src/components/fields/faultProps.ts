import type { Fault } from './faultTypes';

type FaultProps = (fault: Fault, control: 'input' | 'button') => { accessibilityHint?: string };

/** A phone's reader says it after the name and the value. */
export const faultProps: FaultProps = ({ text }) => ({ accessibilityHint: text || undefined });
