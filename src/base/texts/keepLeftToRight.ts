/** Keeps the parts of a number, or of an English text, in their order inside an Arabic sentence. */
export const keepLeftToRight = (text: string) => `\u2066${text}\u2069`;
