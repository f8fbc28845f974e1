/**
 * Whether a text from a link can stand as an id in the path of a request. With slashes or dots in it, it could lead to
 * another address.
 */
export const isId = (text: unknown): text is string =>
  typeof text === 'string' && text !== '' && !/[/\\]|\.\./.test(text);
