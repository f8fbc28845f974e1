/** The possible lengths of product codes. */
const LENGTHS = [8, 12, 13, 14];
export const MAX_LENGTH = 14;

export const hasValidLength = (text: string) => LENGTHS.includes(text.length);

/** Whether this is an American barcode. The check digit isn't verified, since the camera has verified it already. */
export const isUPC_A = (code: string) => /^0?\d{12}$/.test(code);

/** The codes under which the shop may know a product. It stores American codes with or without a leading zero. */
export const getSearchedCodes = (code: string) =>
  isUPC_A(code) ? [code.padStart(13, '0'), code.slice(-12)] : [code];
