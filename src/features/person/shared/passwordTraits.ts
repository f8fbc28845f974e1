/** The login service's rules for passwords. Letters and digits of other scripts only count for the length. */
export const passwordTraits = {
  length: /[^]{8}/,
  capital: /[A-Z]/,
  small: /[a-z]/,
  digit: /[0-9]/,
  sign: /[!-/:-@[-`{-~\s]/,
};
