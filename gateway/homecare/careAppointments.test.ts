/*
 * These tests check that one booking of care at home looks the same on the home screen, in the
 * list of appointments and in the notifications. Each test builds a gateway with a fixed clock,
 * changes the booking directly in the gateway's state and then signs in as the patient.
 * readEverywhere fetches the three answers and keeps what belongs to the booking, so the
 * expectations can compare them side by side.
 */
import type { Appointment } from 'fhir/r4';
import { getExtension } from '../../src/base/helpers/fhir';
import { gatewayUrls, signInAsPatient } from '../../testing/gatewayUsers';
import { createGateway } from '../gateway';

const id = 'HC700005';

/** The booking as the home screen, the list of appointments and the notifications show it. */
async function readEverywhere(sendRequest: Awaited<ReturnType<typeof signInAsPatient>>) {
  const get = async (address: string) => (await sendRequest('GET', gatewayUrls.BASE_URL + address)).body;
  const home = await get(`${gatewayUrls.VELMO_APPOINTMENT_ORDER}?allProfiles=true&pageSize=100`);
  const list = await get(`${gatewayUrls.APPOINTMENT_URL}?flag=ALL&appointmentType=All&_offset=0`);
  const news = await get(
    `${gatewayUrls.GET_NOTIFICATIONS}?userId=9715010000070&userType=Patient&allProfile=true`,
  );
  // The extension is compared and not the appointment's id, because each visit is listed under an
  // id of its own.
  const isOfBooking = ({ extension }: Appointment) => getExtension(extension, 'bookingId') === id;
  return {
    cards: (home.data as { bookingId?: string; date: string }[]).filter(card => card.bookingId === id),
    appointments: (list.entry as { resource: Appointment }[]).flatMap(({ resource }) =>
      isOfBooking(resource) ? resource : [],
    ),
    news: (news.data as { id: string; message: string }[]).find(notification =>
      notification.id.startsWith(id),
    )?.message,
  };
}

// The columns are the name, the clock, the expected flag, the expected status and the number of
// home cards. In the last row the flag is PAST although the status is still Confirmed: the only
// arranged visit is over, but the package isn't used up.
test.each([
  ['before its visit', '2026-12-24T01:00:00Z', 'UPCOMING', 'Pending Payment', 1],
  ['while its visit is underway', '2026-12-24T04:00:00Z', 'UPCOMING', 'In Progress', 1],
  ['after that visit, while other sessions are left', '2026-12-24T08:00:00Z', 'PAST', 'Confirmed', 0],
])(
  'a package of several sessions that is paid at the first visit, %s',
  async (_, time, flag, status, count) => {
    const gateway = createGateway({ clock: () => Date.parse(time), tokenSeconds: { access: 3600 } });
    const booking = gateway.state.careBookings[id]!;
    Object.assign(booking.visits[0]!, { date: '2026-12-24', period: 'MORNING', services: [{ id: 'HC13' }] });
    // Without a payment order the booking counts as unpaid, which the first row shows as Pending
    // Payment.
    booking.reference = undefined;
    const { cards, appointments } = await readEverywhere(await signInAsPatient(gateway, '501000007'));
    expect(cards).toHaveLength(count);
    const getField = (url: 'flag' | 'bookingStatus') => getExtension(appointments[0]!.extension, url);
    expect([getField('flag'), getField('bookingStatus')]).toEqual([flag, status]);
  },
);

test('the home card of a night visit names the evening on which it starts', async () => {
  const gateway = createGateway({ clock: () => Date.parse('2026-12-24T04:00:00Z') });
  Object.assign(gateway.state.careBookings[id]!.visits[0]!, { date: '2026-12-26', period: 'NIGHT' });
  const { cards } = await readEverywhere(await signInAsPatient(gateway, '501000007'));
  // 26 December 2026 is a Saturday, so the date of a night visit is the day on which the night
  // ends: it starts on Friday evening, the 25th.
  expect(cards).toMatchObject([{ date: '2026-12-26', schedule: 'night from Friday to Saturday' }]);
});

test('each visit of a booking is shown everywhere, in the order of the visits, also after one was moved', async () => {
  const gateway = createGateway({ clock: () => Date.parse('2026-12-24T04:00:00Z') });
  const booking = gateway.state.careBookings[id]!;
  const [therapist] = booking.visits;
  // The copy needs its own id, since the visit is looked up by that id when it is moved below.
  const nurse = { ...therapist!, id: 'nurse', crew: 'nurse', date: '2026-12-25', services: [{ id: 'HC1' }] };
  Object.assign(booking, { visits: [nurse, { ...therapist!, date: '2026-12-26' }] });
  const sendRequest = await signInAsPatient(gateway, '501000007');
  const days = async () => {
    const { cards, appointments, news } = await readEverywhere(sendRequest);
    // The list is sorted here, so its own order isn't tested. The cards and the message are
    // compared in the order in which they arrive.
    const byTime = appointments.toSorted((first, second) => first.start!.localeCompare(second.start!));
    return [cards.map(({ date }) => date), byTime.map(visit => visit.id), news];
  };
  expect(await days()).toEqual([
    ['2026-12-25', '2026-12-26'],
    ['nurse', therapist!.id],
    expect.stringMatching(/^Blood test.*, 25 Dec, Physiotherapy.*, 26 Dec\./),
  ]);

  // The consignmentId is the id of one visit, so only the nurse moves, from the 25th to the 28th,
  // and then comes after the therapist on the 26th.
  const moved = { id, consignmentId: 'nurse', serviceDateTime: '2026-12-28', schedule: 'MORNING' };
  const address = `${gatewayUrls.HOMECARE_BOOKING_API}${gatewayUrls.HOMECARE_RESCHEDULE_BOOKING}/${id}`;
  await sendRequest('PUT', address, [{ ...moved, rescheduledBy: 'user' }]);
  expect(await days()).toEqual([
    ['2026-12-26', '2026-12-28'],
    [therapist!.id, 'nurse'],
    expect.stringMatching(/^Physiotherapy.*, 26 Dec, Blood test.*, 28 Dec\./),
  ]);
});
