import { ChoiceRow, type ChoiceRowProps } from './ChoiceRow';
import { Toggle } from './Toggle';

/** A text with a switch, for what changes at once. */
export const SwitchRow = (row: ChoiceRowProps) => (
  <ChoiceRow {...row} role="switch" markAtEnd mark={<Toggle isOn={row.isOn} />} />
);
