import { DATE_FORMATTER } from '@/base/constants/app';
import { dayjs } from '@/base/helpers/datesLibrary';
import type { parseDocument } from '@/features/person/data/identityDocuments';
import type { DocumentForm } from './documentForm';
import { documentKinds, type DocumentKind } from './documentKinds';

type ParsedDocument = ReturnType<typeof parseDocument>;

const parseDate = (text: string) => {
  const date = dayjs(text, DATE_FORMATTER.ddmmyyyyNumber, true);
  return date.isValid() ? date.toDate() : undefined;
};

/** The text recognition joins the words of a line, so other letters may stand right beside the number. */
const patterns: Partial<Record<DocumentKind, RegExp>> = {
  emiratesId: /(\d{3}-\d{4}-\d{7}-\d)/g,
  nationalId: /(?:^|\D)(1\d{9})/g,
  iqamaId: /(?:^|\D)(2\d{9})/g,
};

/** Finds the different numbers of documents of this kind. A photo of another kind has no such number. */
function findNumbers({ allData, emiratesId }: ParsedDocument, kind: DocumentKind) {
  const pattern = patterns[kind];
  if (pattern) return [...new Set(Array.from(allData.matchAll(pattern), ([, number]) => number))];
  return documentKinds[kind].isValid(emiratesId) ? [emiratesId] : [];
}

/** Returns the fields of the form that could be read from a photo. */
export function toFormFields(parsed: ParsedDocument, kind: DocumentKind): Partial<DocumentForm> {
  const { number, expiry } = documentKinds[kind];
  const numbers = findNumbers(parsed, kind);
  // A family register begins with the father's number and date of birth, even if it was photographed for a child.
  if (numbers.length > 1) return {};
  const [dob, lastDate] = [parseDate(parsed.dob), parseDate(parsed.emairateExpiryDate)];
  // The latest date on an Emirates ID is its expiry date, even if it was read as the date of birth.
  const expiryDate = kind === 'emiratesId' && dob && (!lastDate || dob > lastDate) ? dob : lastDate;
  // If the date of birth can't be read, the first date is the date of issue. The ID number contains the year of birth.
  const birthYear = kind === 'emiratesId' ? parsed.allData.match(/784-(\d{4})-/)?.[1] : undefined;
  const isBirthDate = !birthYear || parsed.dob.endsWith(birthYear);
  const fields = { [number]: numbers[0], [expiry]: expiryDate, dob: isBirthDate ? dob : undefined };
  return Object.fromEntries(Object.entries(fields).filter(([, value]) => value));
}
