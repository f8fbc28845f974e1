/** Changes the first letter to upper case; the other letters stay as they are. */
export const capitalizeFirstLetter = (text?: string | null): string =>
  text ? text[0]!.toUpperCase() + text.slice(1) : '';

const splitWords = (text?: string | null) => (text ?? '').split(/\s+/).filter(Boolean);
const capitalizeWord = (word: string) => capitalizeFirstLetter(word.toLowerCase());

/** Changes "MORNING slot" to "Morning Slot". */
export const convertStringtoTitleCase = (text?: string | null): string =>
  splitWords(text).map(capitalizeWord).join(' ');

/**
 * Capitalizes each word of a name or a profile status: "K.P. Nair", "Al-Amin", "O'Neil", but "Ka'abi". Words such as
 * "McDonald" stay as the patient has typed them.
 */
export const capitalizeName = (text?: string | null): string =>
  splitWords(text)
    .join(' ')
    .replace(/[\p{L}\p{N}][^\s.-]*/gu, word =>
      /^\p{Lu}\p{Ll}/u.test(word)
        ? word
        : capitalizeWord(word).replace(/^.['’]\p{L}/u, beginning => beginning.toUpperCase()),
    );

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
