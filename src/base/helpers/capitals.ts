/** Changes the first letter to upper case; the other letters stay as they are. */
export const capitalizeFirstLetter = (text?: string | null): string =>
  text ? text[0]!.toUpperCase() + text.slice(1) : '';

const splitWords = (text?: string | null) => (text ?? '').split(/\s+/).filter(Boolean);
const capitalizeWord = (word: string) => capitalizeFirstLetter(word.toLowerCase());

/** Changes "MORNING slot" to "Morning Slot". */
export const convertStringtoTitleCase = (text?: string | null): string =>
  splitWords(text).map(capitalizeWord).join(' ');

/** Capitalizes each word of a name or a profile status, also after a hyphen or an apostrophe. */
export const capitalizeName = (text?: string | null): string =>
  convertStringtoTitleCase(text).replace(/[-'’]\p{L}/gu, match => match.toUpperCase());

/** @public @alias */
export const capitalizeFirstLetterForProfile = capitalizeName;

/**
 * Title case with a space after every word, including the last: callers compare the result with texts in this format.
 * @public
 */
export const toCamelCase = (text?: string | null): string =>
  splitWords(text)
    .map(word => `${capitalizeWord(word)} `)
    .join('');
