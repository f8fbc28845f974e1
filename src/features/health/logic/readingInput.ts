import { convertArabicToEnglishNumbers } from '@/base/helpers/digits';

/** What somebody types as a number, in the digits and with the point that the servers read. */
export const typedNumber = (text: string) => convertArabicToEnglishNumbers(text).replace(/[٫,]/g, '.');

/** Whether a field for a reading takes a text: digits with at most one point among them, or nothing at all. */
export const checkIsValidInput = (text: string) => /^\d*\.?\d*$/.test(typedNumber(text));

/**
 * Likewise for an HbA1c, which has one digit behind the point. Before it there are three in mmol/mol, which is asked about
 * before it is saved.
 */
export const checkHba1cInput = (text: string) => /^(?:\d{1,3}(?:\.\d?)?)?$/.test(typedNumber(text));
