/** The URL under which the app was opened in a browser. A phone has none. */
export const openedPage: string | undefined = undefined;
