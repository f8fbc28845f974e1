import type { readDocument } from '@/features/person/data/identityDocuments';
import { DATE_FORMATTER } from '@/base/constants/app';
import { dayjs } from '@/base/helpers/datesLibrary';
import type { DocumentForm } from './documentForm';
import { documentKinds, type DocumentKind } from './documentKinds';

type Reading = ReturnType<typeof readDocument>;

const dateIn = (text: string) => {
  const date = dayjs(text, DATE_FORMATTER.ddmmyyyyNumber, true);
  return date.isValid() ? date.toDate() : undefined;
};

/** The text recognition joins the words of a line, so other letters may touch the number. */
const patterns: Partial<Record<DocumentKind, RegExp>> = {
  emiratesId: /\d{3}-\d{4}-\d{7}-\d/,
  nationalId: /(?<!\d)1\d{9}/,
  iqamaId: /(?<!\d)2\d{9}/,
};

/** The number of a document of this kind; on a photo of another kind there is none. */
function numberIn({ allData, emiratesId }: Reading, kind: DocumentKind) {
  const pattern = patterns[kind];
  if (pattern) return pattern.exec(allData)?.[0];
  return documentKinds[kind].isValid(emiratesId) ? emiratesId : undefined;
}

/** The fields that could be read from a photo. */
export function fieldsRead(reading: Reading, kind: DocumentKind): Partial<DocumentForm> {
  const { number, expiry } = documentKinds[kind];
  const [dob, end] = [dateIn(reading.dob), dateIn(reading.emairateExpiryDate)];
  // The latest date on an Emirates ID is its expiry date, even if it was read as the date of birth.
  const lastDay = kind === 'emiratesId' && dob && (!end || dob > end) ? dob : end;
  const fields = { [number]: numberIn(reading, kind), [expiry]: lastDay, dob };
  return Object.fromEntries(Object.entries(fields).filter(([, value]) => value));
}
