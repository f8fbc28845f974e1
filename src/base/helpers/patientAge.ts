import { dayjs, parseDate, type DateInput } from './datesLibrary';

/** The age in whole years; undefined if the date is missing or invalid. */
export function getPatientAge(birthDate: DateInput) {
  const parsedDate = parseDate(birthDate);
  return parsedDate.isValid() ? dayjs().diff(parsedDate, 'year') : undefined;
}

/** Only adults can order care at home for themselves. */
export const validatePatientAge = (birthDate: DateInput) => (getPatientAge(birthDate) ?? 0) >= 18;
