/** Of a letter's height, in bold and on average. Arabic letters are the wider ones. */
const LETTER_WIDTH = 0.6;

/** The size of letters, up to the usual one, in which no word is too long for its line. */
export function fittingLetters(texts: readonly (string | undefined)[], room: number, usual: number) {
  const words = texts.flatMap(text => text?.split(/\s+/) ?? []);
  const longest = Math.max(1, ...words.map(word => word.length));
  return Math.min(usual, room / (longest * LETTER_WIDTH));
}
