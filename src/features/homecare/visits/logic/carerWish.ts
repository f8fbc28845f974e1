import type { HomecareBooking } from '../../data/bookingRecord';
import { isPast } from '../../logic/homecareVisits';

const women = /^(f|w|امرأة|أنثى|سيدة)/i;
const men = /^(m|رجل|ذكر)/i;

/** The service has such words in the language in which they were chosen. */
const genderIn = (word = '') => (women.test(word) ? 'woman' : men.test(word) ? 'man' : undefined);

/** Whether a woman or a man was asked for, and whether somebody else comes to a visit that is still ahead. */
export function carerWish({ gender, consignments = [] }: HomecareBooking) {
  const wish = genderIn(gender);
  const coming = consignments
    .filter(({ status }) => !isPast(status?.toUpperCase()) && status?.toUpperCase() !== 'CANCELLED')
    .flatMap(({ serviceProviders = [] }) => serviceProviders.map(person => genderIn(person.gender)));
  return wish && { wish, isUnmet: coming.some(who => who && who !== wish) };
}
