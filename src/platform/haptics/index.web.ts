/** A browser has nothing that the hand feels. */
export const pulse = () => {};
export const warn = () => {};
