/**
 * Use this for every part of a record that a form sends back. A form shows only some of what a hospital has on record,
 * so a part that still shows the same is returned as it was read.
 */
export const keepUnchanged = <Part>(known: Part, written: Part, shown: (part: Part) => unknown): Part =>
  JSON.stringify(shown(known)) === JSON.stringify(shown(written)) ? known : written;
