/** A phone reads a style when something is drawn with it. */
export {};
