import { convertArabicToEnglishNumbers } from '@/base/helpers/digits';

const EMIRATES_ID_DIGITS = 15;
/** Matches an Emirates ID that is complete up to its last digit, with or without the dash behind it. */
const hasNoGap = /^(?:\d{3}-(?:\d{4}-(?:\d{7}-)?)?)?\d*-?$/;

/**
 * Formats an Emirates ID as "784-1990-1234567-1" while the user types or pastes it. While digits in the middle are
 * missing, the dashes stay where they are: otherwise the corrected digit would get to another place.
 */
export function emiratesIdFormatter(text: string) {
  const typed = convertArabicToEnglishNumbers(text).replace(/[^\d-]/g, '');
  const digits = typed.replaceAll('-', '');
  if (digits.length < EMIRATES_ID_DIGITS && !hasNoGap.test(typed)) return typed;
  return [digits.slice(0, 3), digits.slice(3, 7), digits.slice(7, 14), digits.slice(14)]
    .filter(Boolean)
    .join('-');
}

export const isEmiratesIdValid = (text: string) => /^\d{3}-\d{4}-\d{7}-\d$/.test(text);
/** Matches the formats of passport numbers in the countries that our patients come from. */
export const isPassportValid = (text: string) =>
  /^(?:[A-Z]{3}\d{6}|[A-Z]{4}\d{5}|[A-Z]\d{7,8}|\d{9})$/.test(text);

/** Whether a word on a card ends in a date, dd/mm/yyyy. */
export const isEmiratesExpiryDate = (text: string) =>
  /(?:[0-2]\d|3[01])\/(?:0[1-9]|1[0-2])\/(?:19|20)\d\d$/.test(text.replace("'", ''));

export const extractDateFromString = (text: string) => text.replace(/[^A-Za-z\d/^]/g, '');

/** The text that was recognised on the photo of a card. */
export interface RecognizedPage {
  lines?: { words?: { text?: string }[] }[];
}

/** Reads an identity card or a passport: all words, the number, the date of birth, a later date and the name. */
export function getEmiratesIdData(pages?: readonly RecognizedPage[] | null) {
  const card = { allData: '', emiratesId: '', dob: '', emairateExpiryDate: '', name: '' };
  for (const { lines } of pages ?? []) {
    card.allData += lines ? '\n\n' : '\n';
    for (const { words } of lines ?? []) {
      card.allData += '\n';
      let isName = false;
      for (const { text } of words ?? []) {
        if (!text) continue;
        if (isName) card.name += ` ${text}`;
        if (isEmiratesIdValid(text) || isPassportValid(text)) card.emiratesId = text;
        if (isEmiratesExpiryDate(text))
          card[card.dob ? 'emairateExpiryDate' : 'dob'] = extractDateFromString(text);
        card.allData += text;
        isName ||= text.toLowerCase().includes('name');
      }
    }
  }
  return card;
}
