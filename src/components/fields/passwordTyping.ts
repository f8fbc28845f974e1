/** While a password is shown, the keyboard takes it for a sentence and would mend it. */
export const passwordTyping = { autoCapitalize: 'none', autoCorrect: false, spellCheck: false } as const;
