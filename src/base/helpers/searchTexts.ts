/**
 * Matches the characters that are removed from a text before it is sent to a search service. The separators in "2,5" and
 * "50/1000" stay, since the number would otherwise be another one, but not those of thousands.
 */
export const SEARCH_API_REGEX = /[^\p{L}\p{M}\p{N}\s.,،٫/%+&'-]|[,،](?=000)/gu;

/** Matches the characters that are removed from a search text before its words are highlighted in the results. */
export const ESCAPE_CHAR = /[\\^$.*+?()[\]{}|]/g;

/** Shortens a text to `length` characters. */
export const truncate = (text: string | number | null | undefined, length: number): string =>
  Array.from(String(text ?? ''))
    .slice(0, length)
    .join('');
