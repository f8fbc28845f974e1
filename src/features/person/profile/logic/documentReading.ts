import { DATE_FORMATTER } from '@/base/constants/app';
import { dayjs } from '@/base/helpers/datesLibrary';
import type { parseDocument } from '@/features/person/data/identityDocuments';
import { isPastDay, type DocumentForm } from './documentForm';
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

/** Documents are valid for up to ten years, so the date of issue is at most that old. */
const MAX_VALIDITY_YEARS = 10;

/** Returns the fields of the form that could be read from a photo. `isOwn` is true for the account holder's document. */
export function toFormFields(
  parsed: ParsedDocument,
  kind: DocumentKind,
  isOwn = false,
): Partial<DocumentForm> {
  const { number, expiry } = documentKinds[kind];
  const numbers = findNumbers(parsed, kind);
  // A family register begins with the father's number and date of birth, even if it was photographed for a child.
  if (numbers.length > 1) return {};
  const [dob, lastDate] = [parseDate(parsed.dob), parseDate(parsed.emairateExpiryDate)];
  // The latest date on an Emirates ID is its expiry date, even if it was read as the date of birth.
  const expiryDate = kind === 'emiratesId' && dob && (!lastDate || dob > lastDate) ? dob : lastDate;
  // If the date of birth can't be read, the first date is the date of issue. An Emirates ID's number contains the year
  // of birth. On other documents, only account holders are certainly older than such a date.
  const birthYear = kind === 'emiratesId' ? parsed.allData.match(/784-(\d{4})-/)?.[1] : undefined;
  const isIssueDate = birthYear
    ? !parsed.dob.endsWith(birthYear)
    : isOwn && dayjs().diff(dob, 'year') <= MAX_VALIDITY_YEARS;
  // An Iqama is renewed without a new card, so a past date on the card doesn't mean that the Iqama has expired.
  const isRenewed = kind === 'iqamaId' && !!expiryDate && isPastDay(expiryDate);
  const fields = {
    [number]: numbers[0],
    [expiry]: isRenewed ? undefined : expiryDate,
    dob: isIssueDate ? undefined : dob,
  };
  return Object.fromEntries(Object.entries(fields).filter(([, value]) => value));
}
