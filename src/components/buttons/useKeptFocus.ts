/** Phones leave the focus where it is. */
export const useKeptFocus = (isOff: boolean) => ({ disabled: isOff });
