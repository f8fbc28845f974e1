/** While a password is visible, the keyboard would otherwise treat it as a sentence and correct it. */
export const passwordInputProps = { autoCapitalize: 'none', autoCorrect: false, spellCheck: false } as const;
