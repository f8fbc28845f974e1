import type { Patient } from 'fhir/r4';
import { store } from '@/base/store/store';
import { getListSeparator } from '@/base/texts/language';
import { getLocalizedText } from '@/base/texts/text';
import { readFamilyBookings, type OpenBooking } from '../shared/openBookings';

const normalizeName = (name = '') => name.trim().replace(/\s+/g, ' ').toLowerCase();
const normalizedNameOf = ({ name }: Patient) =>
  normalizeName(name?.[0]?.text ?? [...(name?.[0]?.given ?? []), name?.[0]?.family].join(' '));

/** Whether a booking may belong to this relative. If the name is written differently, the booking is shown as well. */
function mayBelongTo(relative: Patient) {
  const relativeName = normalizedNameOf(relative);
  const { userProfileList } = store.getState().userReducer.loggedInUser;
  const others = userProfileList
    .map(({ resource }) => normalizedNameOf(resource))
    .filter(name => name && name !== relativeName);
  return ({ userName }: OpenBooking) => !others.includes(normalizeName(userName));
}

/**
 * Returns the warning that is shown before a relative or, without one, the whole account is removed: it lists the
 * bookings that aren't cancelled by the removal. If the bookings can't be read, the warning has no list.
 */
export async function getOpenBookingsWarning(relative?: Patient) {
  const bookings = await readFamilyBookings().catch(() => []);
  const lines = (relative ? bookings.filter(mayBelongTo(relative)) : bookings).map(({ title, date }) =>
    [title, date].filter(Boolean).join(getListSeparator()),
  );
  // Several entries are listed one below the other. A dot marks the beginning of each, since long entries wrap.
  const list =
    lines.length > 1 ? lines.map(line => `\n• ${line}`).join('') : lines.map(line => `${line}.`).join('');
  return [list && getLocalizedText('StillBooked.list', { list }), getLocalizedText('StillBooked.stays')]
    .filter(Boolean)
    .join('\n\n');
}
