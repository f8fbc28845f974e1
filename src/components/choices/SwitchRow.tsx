import { ChoiceRow, type ChoiceRowProps } from './ChoiceRow';
import { Toggle } from './Toggle';

/** A text with a switch, for settings that apply immediately. */
export const SwitchRow = (row: ChoiceRowProps) => (
  <ChoiceRow {...row} role="switch" markAtEnd mark={<Toggle isOn={row.isOn} />} />
);
