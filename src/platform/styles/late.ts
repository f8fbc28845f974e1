/** Nothing to do: phones read a style only when something is drawn with it. */
export {};
