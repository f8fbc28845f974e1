/**
 * Whether a text from a link can be used as an id in the path of a request. With slashes or dots, the text could lead
 * to another URL.
 */
export const isSafeId = (text: unknown): text is string =>
  typeof text === 'string' && text !== '' && !/[/\\]|\.\./.test(text);
