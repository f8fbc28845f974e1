/** What the login service looks for in a password. Letters and digits of other scripts count for its length only. */
export const passwordTraits = {
  length: /[^]{8}/,
  capital: /[A-Z]/,
  small: /[a-z]/,
  digit: /[0-9]/,
  sign: /[!-/:-@[-`{-~\s]/,
};
