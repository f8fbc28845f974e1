// Browsers know them.
export {};
