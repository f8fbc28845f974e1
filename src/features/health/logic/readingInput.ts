import { convertArabicToEnglishNumbers } from '@/base/helpers/digits';

/** Converts Arabic digits and decimal separators to those that the servers accept. */
export const normalizeNumber = (text: string) => convertArabicToEnglishNumbers(text).replace(/[٫,]/g, '.');

/** Whether a field for a reading accepts a text: digits with at most one decimal point, or nothing. */
export const checkIsValidInput = (text: string) => /^\d*\.?\d*$/.test(normalizeNumber(text));

/**
 * Whether a field for an HbA1c accepts a text. An HbA1c has one digit after the decimal point. It may have three digits
 * before the point, because people also type mmol/mol. The app asks about such a value before saving it.
 */
export const checkHba1cInput = (text: string) => /^(?:\d{1,3}(?:\.\d?)?)?$/.test(normalizeNumber(text));
