/** Whether a text from a link may name a record in the address of a request. One with steps in it would name another. */
export const isId = (text: unknown): text is string =>
  typeof text === 'string' && text !== '' && !/[/\\]|\.\./.test(text);
