/** How many characters fit into a line of the column, including the hyphen. */
const MAX_CHARACTERS = 10;

/** Breaks words that are too long for the column beside a chart. */
export const hyphenateLongWords = (text: string) =>
  text.replace(/[^\s-]+/g, word =>
    word.length > MAX_CHARACTERS
      ? word.replace(new RegExp(`.{${MAX_CHARACTERS - 1}}(?=.)`, 'g'), '$&-\n')
      : word,
  );
