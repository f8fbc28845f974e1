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
