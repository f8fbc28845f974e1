import type { FieldProblem } from './faultTypes';

type FaultProps = (fault: FieldProblem, control: 'input' | 'button') => { accessibilityHint?: string };

/** A phone's reader says it after the name and the value. */
export const fieldErrorProps: FaultProps = ({ text }) => ({ accessibilityHint: text || undefined });
