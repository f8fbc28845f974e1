/** In browsers, these functions do nothing. */
export const pulse = () => {};
export const warn = () => {};
