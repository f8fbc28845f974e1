/**
 * The characters that the login service requires in passwords. Letters and digits of other scripts only count for the
 * length.
 */
export const passwordPatterns = {
  length: /[^]{8}/,
  capital: /[A-Z]/,
  small: /[a-z]/,
  digit: /[0-9]/,
  sign: /[!-/:-@[-`{-~\s]/,
};
