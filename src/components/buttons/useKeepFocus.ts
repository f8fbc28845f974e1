/** A phone keeps the focus on a disabled control. */
export const useKeepFocus = (_isDisabled: boolean) => ({});
