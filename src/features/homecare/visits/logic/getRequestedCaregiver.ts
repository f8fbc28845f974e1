import type { HomecareBooking } from '../../data/bookingRecord';
import { isPast } from '../../logic/homecareVisits';

const women = /^(f|w|امرأة|أنثى|سيدة)/i;
const men = /^(m|رجل|ذكر)/i;

/** The service stores these words in the language in which they were chosen. */
const readGender = (word = '') => (women.test(word) ? 'woman' : men.test(word) ? 'man' : undefined);

/**
 * Whether the patient asked for a woman or a man, and whether somebody of the other gender comes to an upcoming visit.
 */
export function getRequestedCaregiver({ gender, consignments = [] }: HomecareBooking) {
  const requestedGender = readGender(gender);
  const upcomingGenders = consignments
    .filter(({ status }) => !isPast(status?.toUpperCase()) && status?.toUpperCase() !== 'CANCELLED')
    .flatMap(({ serviceProviders = [] }) => serviceProviders.map(person => readGender(person.gender)));
  return (
    requestedGender && {
      requestedGender,
      isUnmet: upcomingGenders.some(upcomingGender => upcomingGender && upcomingGender !== requestedGender),
    }
  );
}
