import { dayjs, readDate, type DateInput } from './datesLibrary';

/** In whole years; nothing when the date is missing or unreadable. */
export function getPatientAge(birthDate: DateInput) {
  const born = readDate(birthDate);
  return born.isValid() ? dayjs().diff(born, 'year') : undefined;
}

/** Only adults order care at home for themselves. */
export const validatePatientAge = (birthDate: DateInput) => (getPatientAge(birthDate) ?? 0) >= 18;
