/** The windows of a browser share the stored data, so a new window would open the page of another one. */
export const saveUnfinishedPage = () => {};
export const discardSavedPage = () => {};
export const getUnfinishedPageOpener = async (): Promise<(() => void) | undefined> => undefined;
