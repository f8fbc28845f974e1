import type { Appointment } from 'fhir/r4';
import { getExtension } from '../../src/base/helpers/fhir';
import { at, patientOf } from '../../testing/gatewayPeople';
import { createGateway } from '../gateway';

const id = 'HC700005';

test.each([
  ['before its visit', '2026-12-24T01:00:00Z', 'UPCOMING', 'Pending Payment', 1],
  ['while its visit is underway', '2026-12-24T04:00:00Z', 'UPCOMING', 'In Progress', 1],
  ['once that is over, though sessions are left', '2026-12-24T08:00:00Z', 'PAST', 'Confirmed', 0],
])(
  'a package of several sessions that is paid at the first visit, %s',
  async (_, time, flag, status, cards) => {
    const gateway = createGateway({ clock: () => Date.parse(time), tokenSeconds: { access: 3600 } });
    const booking = gateway.state.careBookings[id]!;
    Object.assign(booking.visits[0]!, { date: '2026-12-24', period: 'MORNING', services: [{ id: 'HC13' }] });
    booking.reference = undefined;
    const ask = await patientOf(gateway, '501000007');

    const { body: home } = await ask(
      'GET',
      `${at.BASE_URL}${at.VELMO_APPOINTMENT_ORDER}?allProfiles=true&pageSize=100`,
    );
    expect(home.data.filter((card: { id: string }) => card.id === id)).toHaveLength(cards);

    const { body: list } = await ask(
      'GET',
      `${at.BASE_URL}${at.APPOINTMENT_URL}?flag=ALL&appointmentType=All&_offset=0`,
    );
    const listed = (list.entry as { resource: Appointment }[]).find(({ resource }) => resource.id === id)!;
    const said = (url: 'flag' | 'bookingStatus') => getExtension(listed.resource.extension, url);
    expect([said('flag'), said('bookingStatus')]).toEqual([flag, status]);
  },
);
