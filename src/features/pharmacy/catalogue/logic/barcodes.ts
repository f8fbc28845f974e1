/** The possible lengths of product codes. */
const LENGTHS = [8, 12, 13, 14];
export const MAX_LENGTH = 14;

export const hasValidLength = (text: string) => LENGTHS.includes(text.length);

/** Whether this is an American barcode. The check digit isn't verified, since the camera has verified it already. */
export const isUPC_A = (code: string) => /^0?\d{12}$/.test(code);

/**
 * The number of the product in a scanned code. The square codes of medicines contain more, such as the batch: the number
 * comes after "01". The square codes of factories have no such number.
 */
export const getProductNumber = (text: string) =>
  /^\d+$/.test(text) && hasValidLength(text) ? text : /(?:^|\W|^\]d2)01(\d{14})/.exec(text)?.[1];

/**
 * The codes under which the shop may know a product. It knows 13 digits of a number with 14, and stores American codes with
 * or without a leading zero.
 */
export function getSearchedCodes(number: string): [string, ...string[]] {
  const code = number.replace(/^0(?=\d{13}$)/, '');
  return isUPC_A(code) ? [code.padStart(13, '0'), code.slice(-12)] : [code];
}
