/** Does nothing on phones, which only read a style when a component uses it. */
export {};
