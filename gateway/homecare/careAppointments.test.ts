import type { Appointment } from 'fhir/r4';
import { getExtension } from '../../src/base/helpers/fhir';
import { at, patientOf } from '../../testing/gatewayPeople';
import { createGateway } from '../gateway';

const id = 'HC700005';

/** What the home, the list of appointments and the notifications say of the booking. */
async function toldOf(ask: Awaited<ReturnType<typeof patientOf>>) {
  const read = async (address: string) => (await ask('GET', at.BASE_URL + address)).body;
  const home = await read(`${at.VELMO_APPOINTMENT_ORDER}?allProfiles=true&pageSize=100`);
  const list = await read(`${at.APPOINTMENT_URL}?flag=ALL&appointmentType=All&_offset=0`);
  const news = await read(`${at.GET_NOTIFICATIONS}?userId=9715010000070&userType=Patient&allProfile=true`);
  const isOfIt = ({ extension }: Appointment) => getExtension(extension, 'bookingId') === id;
  return {
    cards: (home.data as { bookingId?: string; date: string }[]).filter(card => card.bookingId === id),
    listed: (list.entry as { resource: Appointment }[]).flatMap(({ resource }) =>
      isOfIt(resource) ? resource : [],
    ),
    news: (news.data as { id: string; message: string }[]).find(one => one.id.startsWith(id))?.message,
  };
}

test.each([
  ['before its visit', '2026-12-24T01:00:00Z', 'UPCOMING', 'Pending Payment', 1],
  ['while its visit is underway', '2026-12-24T04:00:00Z', 'UPCOMING', 'In Progress', 1],
  ['once that is over, though sessions are left', '2026-12-24T08:00:00Z', 'PAST', 'Confirmed', 0],
])(
  'a package of several sessions that is paid at the first visit, %s',
  async (_, time, flag, status, count) => {
    const gateway = createGateway({ clock: () => Date.parse(time), tokenSeconds: { access: 3600 } });
    const booking = gateway.state.careBookings[id]!;
    Object.assign(booking.visits[0]!, { date: '2026-12-24', period: 'MORNING', services: [{ id: 'HC13' }] });
    booking.reference = undefined;
    const { cards, listed } = await toldOf(await patientOf(gateway, '501000007'));
    expect(cards).toHaveLength(count);
    const said = (url: 'flag' | 'bookingStatus') => getExtension(listed[0]!.extension, url);
    expect([said('flag'), said('bookingStatus')]).toEqual([flag, status]);
  },
);

test('the card of a night on the home says from which evening it is', async () => {
  const gateway = createGateway({ clock: () => Date.parse('2026-12-24T04:00:00Z') });
  Object.assign(gateway.state.careBookings[id]!.visits[0]!, { date: '2026-12-26', period: 'NIGHT' });
  const { cards } = await toldOf(await patientOf(gateway, '501000007'));
  expect(cards).toMatchObject([{ date: '2026-12-26', schedule: 'night from Friday to Saturday' }]);
});

test('each visit of a booking is told everywhere, in the order of their times, also once one has moved', async () => {
  const gateway = createGateway({ clock: () => Date.parse('2026-12-24T04:00:00Z') });
  const booking = gateway.state.careBookings[id]!;
  const [therapist] = booking.visits;
  const nurse = { ...therapist!, id: 'nurse', crew: 'nurse', date: '2026-12-25', services: [{ id: 'HC1' }] };
  Object.assign(booking, { visits: [nurse, { ...therapist!, date: '2026-12-26' }] });
  const ask = await patientOf(gateway, '501000007');
  const days = async () => {
    const { cards, listed, news } = await toldOf(ask);
    const byTime = listed.toSorted((one, other) => one.start!.localeCompare(other.start!));
    return [cards.map(({ date }) => date), byTime.map(visit => visit.id), news];
  };
  expect(await days()).toEqual([
    ['2026-12-25', '2026-12-26'],
    ['nurse', therapist!.id],
    expect.stringMatching(/^Blood test.*, 25 Dec, Physiotherapy.*, 26 Dec\./),
  ]);

  const moved = { id, consignmentId: 'nurse', serviceDateTime: '2026-12-28', schedule: 'MORNING' };
  const address = `${at.HOMECARE_BOOKING_API}${at.HOMECARE_RESCHEDULE_BOOKING}/${id}`;
  await ask('PUT', address, [{ ...moved, rescheduledBy: 'user' }]);
  expect(await days()).toEqual([
    ['2026-12-26', '2026-12-28'],
    [therapist!.id, 'nurse'],
    expect.stringMatching(/^Physiotherapy.*, 26 Dec, Blood test.*, 28 Dec\./),
  ]);
});
