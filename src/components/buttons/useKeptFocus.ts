/** Phones leave the focus where it is. */
export const useKeptFocus = (_isOff: boolean) => ({});
