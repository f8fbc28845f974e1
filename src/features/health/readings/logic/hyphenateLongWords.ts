/** How many characters fit into a line of the column, with the hyphen. */
const ROOM = 10;

/** Breaks words that are too long for the column beside a chart. */
export const hyphenateLongWords = (text: string) =>
  text.replace(/[^\s-]+/g, word =>
    word.length > ROOM ? word.replace(new RegExp(`.{${ROOM - 1}}(?=.)`, 'g'), '$&-\n') : word,
  );
