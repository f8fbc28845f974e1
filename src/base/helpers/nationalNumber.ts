import { convertArabicToEnglishNumbers } from './digits';

/**
 * The national number in what somebody types, pastes or has filled in: other digits than Latin ones, blanks and the
 * dialling code come along. No digit is cut off: the number would be somebody else's.
 */
export function nationalNumber(text: string, diallingCode: string) {
  const written = convertArabicToEnglishNumbers(text).replace(/[^\d+]/g, '');
  const withPlus = written.replace(/^00/, '+');
  const number = withPlus.startsWith(diallingCode) ? withPlus.slice(diallingCode.length) : written;
  return number.replaceAll('+', '');
}

/** Whether the number stands behind a 0 at home, which isn't dialled from abroad. */
export const isGulf = (callingCode: string) => ['+971', '+966'].includes(callingCode);

/** The number as it stands behind its calling code. */
export const dialled = (callingCode: string, number: string) =>
  isGulf(callingCode) ? number.replace(/^0/, '') : number;
