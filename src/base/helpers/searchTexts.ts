/** Left out of what is sent to a search service; the text shown keeps them. */
export const SEARCH_API_REGEX = /[^\p{L}\p{M}\p{N}\s.%+&'-]/gu;

/** Left out of a search text before its words are marked in the results. */
export const ESCAPE_CHAR = /[\\^$.*+?()[\]{}|]/g;

/** The text cut to `length` characters. */
export const truncate = (text: string | number | null | undefined, length: number): string =>
  Array.from(String(text ?? ''))
    .slice(0, length)
    .join('');
