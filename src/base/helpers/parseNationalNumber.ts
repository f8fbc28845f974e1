import { convertArabicToEnglishNumbers } from './digits';
import { isValidMobileNumber } from './validators';

/**
 * Reads the national number from a text that the user has typed, pasted or filled in automatically. The text may
 * contain Arabic digits, spaces and the calling code. The number is never shortened: it could be another person's then.
 * The calling code of another country stays, with its "+", until the user has chosen that country.
 */
export function parseNationalNumber(text: string, callingCode: string) {
  const withPlus = convertArabicToEnglishNumbers(text)
    .replace(/[^\d+]/g, '')
    .replace(/^00/, '+');
  const hasCallingCode = withPlus.startsWith(callingCode);
  const number = (hasCallingCode ? withPlus.slice(callingCode.length) : withPlus).replaceAll('+', '');
  if (withPlus.startsWith('+') && !hasCallingCode) return `+${number}`;
  // Outside the Gulf, a national number can begin with the digits of its calling code.
  if (!isGulfCallingCode(callingCode)) return number;
  // The calling code may lack its "+".
  const code = callingCode.slice(1);
  const rest = number.slice(code.length);
  return number.startsWith(code) && isValidMobileNumber(callingCode, rest) ? rest : number;
}

/** Whether national numbers with this calling code begin with a 0 that isn't dialled from abroad. */
export const isGulfCallingCode = (callingCode: string) => ['+971', '+966'].includes(callingCode);

/** The national number as it is written after its calling code. */
export const formatAfterCallingCode = (callingCode: string, number: string) =>
  isGulfCallingCode(callingCode) ? number.replace(/^0/, '') : number;
