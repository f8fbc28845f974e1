import { convertArabicToEnglishNumbers } from '@/common/helpers/identityNumbers';

const gulf = ['+971', '+966'];

/** As many digits as a number of that country has; one more where it begins with 0. */
const mostDigits = (diallingCode: string, digits: string) =>
  gulf.includes(diallingCode) && !digits.startsWith('0') ? 9 : 10;

/**
 * The national number in what somebody types, pastes or has filled in: other digits than Latin ones, blanks and the
 * dialling code come along.
 */
export function nationalNumber(text: string, diallingCode: string) {
  const written = convertArabicToEnglishNumbers(text).replace(/[^\d+]/g, '');
  const withPlus = written.replace(/^00/, '+');
  const digits = (
    withPlus.startsWith(diallingCode) ? withPlus.slice(diallingCode.length) : written
  ).replaceAll('+', '');
  return digits.slice(0, mostDigits(diallingCode, digits));
}
