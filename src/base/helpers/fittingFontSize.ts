/** Of a letter's height, in bold and on average. Arabic letters are the wider ones. */
const LETTER_WIDTH = 0.6;

const widthOf = (text: string, size: number) => text.length * LETTER_WIDTH * size;

/** The room that the longest of these words needs in letters of this size. */
export const roomForWords = (texts: readonly (string | undefined)[], size: number) =>
  Math.max(0, ...texts.flatMap(text => text?.split(/\s+/) ?? []).map(word => widthOf(word, size)));

/** The size of letters, up to the usual one, in which no word is too long for its line. */
export const fittingFontSize = (texts: readonly (string | undefined)[], room: number, usual: number) =>
  Math.min(usual, (usual * room) / roomForWords(texts, usual));

/** Of how many names below a line of this width one can stand, so that none runs into the next. */
export const everyFitting = (names: readonly string[], room: number, size: number) =>
  Math.max(1, Math.ceil((Math.max(...names.map(name => widthOf(`${name} `, size))) * names.length) / room));
