/** A number keeps the order of its parts in an Arabic sentence too. */
export const leftToRight = (number: string) => `\u2066${number}\u2069`;
