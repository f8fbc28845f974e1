/** Keeps the parts of a number in their order inside an Arabic sentence. */
export const keepLeftToRight = (number: string) => `\u2066${number}\u2069`;
