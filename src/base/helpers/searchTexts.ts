/** Matches the characters that are removed from a text before it is sent to a search service. */
export const SEARCH_API_REGEX = /[^\p{L}\p{M}\p{N}\s.%+&'-]/gu;

/** Matches the characters that are removed from a search text before its words are highlighted in the results. */
export const ESCAPE_CHAR = /[\\^$.*+?()[\]{}|]/g;

/** Shortens a text to `length` characters. */
export const truncate = (text: string | number | null | undefined, length: number): string =>
  Array.from(String(text ?? ''))
    .slice(0, length)
    .join('');
