/** The text with its first letter in upper case; the others stay as they are. */
export const capitalizeFirstLetter = (text?: string | null): string =>
  text ? text[0]!.toUpperCase() + text.slice(1) : '';

const words = (text?: string | null) => (text ?? '').split(/\s+/).filter(Boolean);
const lowered = (word: string) => capitalizeFirstLetter(word.toLowerCase());

/** "MORNING slot" becomes "Morning Slot". */
export const convertStringtoTitleCase = (text?: string | null): string => words(text).map(lowered).join(' ');

/** A person's name or a profile's state, with a capital at each word, also after a hyphen or an apostrophe. */
export const capitalizeName = (text?: string | null): string =>
  convertStringtoTitleCase(text).replace(/[-'’]\p{L}/gu, start => start.toUpperCase());

/** @public @alias */
export const capitalizeFirstLetterForProfile = capitalizeName;

/**
 * Title case with a blank after every word, the last one included: its callers compare it with such texts.
 * @public
 */
export const toCamelCase = (text?: string | null): string =>
  words(text)
    .map(word => `${lowered(word)} `)
    .join('');
