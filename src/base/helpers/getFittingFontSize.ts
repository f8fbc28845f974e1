/** The average width of a bold letter, relative to the font size. Arabic letters are the wider ones. */
const LETTER_WIDTH = 0.6;

const estimateWidth = (text: string, size: number) => text.length * LETTER_WIDTH * size;

/** The width of the longest word in these texts, at this font size. */
export const getWidthOfLongestWord = (texts: readonly (string | undefined)[], size: number) =>
  Math.max(0, ...texts.flatMap(text => text?.split(/\s+/) ?? []).map(word => estimateWidth(word, size)));

/** The largest font size, up to the usual one, at which each word fits into the width. */
export const getFittingFontSize = (
  texts: readonly (string | undefined)[],
  width: number,
  usualSize: number,
) => Math.min(usualSize, (usualSize * width) / getWidthOfLongestWord(texts, usualSize));

/** The interval between visible labels below a chart, so that they don't overlap: 2 means every second label. */
export const getLabelInterval = (names: readonly string[], width: number, size: number) =>
  Math.max(
    1,
    Math.ceil((Math.max(...names.map(name => estimateWidth(`${name} `, size))) * names.length) / width),
  );
