import type { FieldProblem } from './faultTypes';

/** A page's reader says the text that is referred to. Buttons can't be called wrong or required. */
export const fieldErrorProps = ({ id, text, isRequired }: FieldProblem, control: 'input' | 'button') => ({
  'aria-describedby': text ? id : undefined,
  ...(control === 'input' && { 'aria-invalid': !!text, 'aria-required': isRequired }),
});
