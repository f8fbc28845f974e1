/**
 * Use this for every part of a record that a form sends back. A form shows only some of what a hospital has on record,
 * so a part whose visible value hasn't changed is returned as it was read.
 */
export const keepUnchanged = <Part>(
  recorded: Part,
  edited: Part,
  getVisibleValue: (part: Part) => unknown,
): Part =>
  JSON.stringify(getVisibleValue(recorded)) === JSON.stringify(getVisibleValue(edited)) ? recorded : edited;
