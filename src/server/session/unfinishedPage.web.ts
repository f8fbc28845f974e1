/** The windows of a browser share what is stored: a new one would open with the form of another. */
export const writeDownPage = () => {};
export const dropPage = () => {};
export const unfinishedPage = async (): Promise<(() => void) | undefined> => undefined;
