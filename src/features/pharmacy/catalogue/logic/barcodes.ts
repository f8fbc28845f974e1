/** Eight, twelve, thirteen and fourteen digits: there are no other codes of products. */
const LENGTHS = [8, 12, 13, 14];
export const LONGEST = 14;

export const canBeCode = (text: string) => LENGTHS.includes(text.length);

/** Whether it is an American barcode. Its check digit isn't verified: the camera has done so, and a person can't. */
export const isUPC_A = (code: string) => /^0?\d{12}$/.test(code);

/** The code in the shop's form. American ones get a leading zero, which makes them as long as the others. */
export const searchedCode = (code: string) => (isUPC_A(code) ? code.padStart(13, '0') : code);
