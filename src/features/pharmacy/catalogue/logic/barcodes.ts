/** Eight, twelve, thirteen and fourteen digits: there are no other codes of products. */
const LENGTHS = [8, 12, 13, 14];
export const LONGEST = 14;

export const canBeCode = (text: string) => LENGTHS.includes(text.length);

/** The American form. Its check digit isn't looked at: the camera has done that, and a person can't. */
export const isUPC_A = (code: string) => /^0?\d{12}$/.test(code);

/** A code as the shop knows it: the American ones get the nought that the others have. */
export const searchedCode = (code: string) => (isUPC_A(code) ? code.padStart(13, '0') : code);
