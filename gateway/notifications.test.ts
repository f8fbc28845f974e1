/*
 * Checks the notifications about bookings and orders: before and after a cancellation, while a
 * payment is outstanding, and after refunds. `signInAndRead` gives these tests a new gateway with
 * a fixed clock and a reader for a single item. Some tests then change `gateway.state` directly
 * and read again, which shows that the texts follow the current state. The last test covers only
 * the clock format.
 */
import { gatewayUrls, signInAsPatient } from '../testing/gatewayUsers';
import { formatDateTime } from './formatDateTime';
import { createGateway } from './gateway';

/**
 * The clock is fixed because the expected texts depend on it: the care visit on 25 Dec has to be
 * still to come.
 */
const now = Date.parse('2026-12-24T06:00:00Z');
/**
 * Each pair holds the number for signing in and the user id for the query, and both must belong to
 * the same account.
 */
const mariam = ['501000000', '9715010000000'] as const;
const khalid = ['501000007', '9715010000070'] as const;

interface SentNotification {
  id: string;
  message: string;
  custom: string;
  additionalData: { notificationTitle: string; serviceType?: string };
}

/** Signs a user in, and returns a function that reads the notifications about one booking or order. */
async function signInAndRead([number, userId]: readonly [string, string], itemId: string) {
  // A gateway of its own keeps a cancellation in one case from reaching the next.
  const gateway = createGateway({ clock: () => now });
  const sendRequest = await signInAsPatient(gateway, number);
  const query = `userId=${userId}&userType=Patient&allProfile=true`;
  return {
    gateway,
    sendRequest,
    async readNotifications() {
      const { body } = await sendRequest(
        'GET',
        `${gatewayUrls.BASE_URL}${gatewayUrls.GET_NOTIFICATIONS}?${query}`,
      );
      // The hyphen ends the item's id, so that 700100 doesn't also match an item 7001001.
      const list = (body.data as SentNotification[]).filter(({ id }) => id.startsWith(`${itemId}-`));
      return list.map(({ message, additionalData }) =>
        [additionalData.notificationTitle, message].join(': '),
      );
    },
  };
}

// Each row has a label, the user, the item, the text before, the request that cancels, and the
// text after. The negative lookaheads require that a package paid at the visit mentions neither a
// payment nor money back.
test.each([
  [
    'a package',
    mariam,
    'PB800002',
    /^Package booked: .*\. Paid: AED 288\.$/,
    [
      `${gatewayUrls.BASE_URL}${gatewayUrls.HEALTH_PACKAGES}/booked/PB800002/cancel`,
      { bookingId: 'PB800002', patientId: mariam[1], packageId: 'HP12', cancelReason: 'time' },
    ],
    /^Package cancelled: .*You get AED 288 back/,
  ],
  [
    'a package that is paid at the visit',
    mariam,
    'CV7001',
    /^Package booked: (?!.*Paid)/,
    [gatewayUrls.CANCEL_PACKAGE_APPOINTMENT('en', '7001'), { cancellation_reason: 'time' }],
    /^Package cancelled: (?!.*back)/,
  ],
  [
    'care at home',
    mariam,
    'HC700001',
    /^Care at home booked: .*25 Dec\. Paid: AED \d+\.$/,
    [
      gatewayUrls.HOMECARE_SEARCH_API + gatewayUrls.HOMECARE_APPOINTMENT_CANCEL_URL,
      { bookingId: 'HC700001', cancelledBy: mariam[1], reason: 'time' },
    ],
    /^Care at home cancelled: .*You get AED \d+ back/,
  ],
  [
    'an order',
    khalid,
    '700102',
    /^Order received: Order 700102\.$/,
    [gatewayUrls.BASE_URL + gatewayUrls.CANCEL_ORDER_URL, { orderId: '700102', reason: 'time' }],
    /^Order cancelled: Order 700102\.$/,
  ],
] as const)(
  'the notification about %s changes after its cancellation',
  async (_, user, itemId, titleBefore, [address, body], titleAfter) => {
    const { sendRequest, readNotifications } = await signInAndRead(user, itemId);
    expect(await readNotifications()).toEqual([expect.stringMatching(titleBefore)]);
    expect((await sendRequest('POST', address, body)).status).toBe(200);
    // The list must again have exactly one entry, so the cancellation has to replace the first
    // notification, not add a second.
    expect(await readNotifications()).toEqual([expect.stringMatching(titleAfter)]);
  },
);

test.each(['PB800002', 'CV7001'])(
  'there are no notifications about %s while it waits for its payment',
  async itemId => {
    const { gateway, readNotifications } = await signInAndRead(mariam, itemId);
    // Proves that the notification exists at first, so that the empty list below must result from
    // the changed state.
    expect(await readNotifications()).toHaveLength(1);
    // Both changes are made in either case, so one test body serves the package with an order and
    // the partner's package that was to be paid at the visit.
    gateway.state.partnerBookings[7001]!.paymentMode = 'CARD';
    for (const order of Object.values(gateway.state.orders)) order.state = 'STARTED';
    expect(await readNotifications()).toEqual([]);
  },
);

test('a notification contains the sum of all refunds for an order', async () => {
  const { gateway, readNotifications } = await signInAndRead(khalid, '700100');
  // The fraction tests the format of money: 19.5 has to appear as 19.50, while 5 points appear as
  // a plain 5.
  gateway.state.givenBack['700100'] = { money: 19.5, points: 5 };
  expect(await readNotifications()).toEqual([
    expect.stringMatching(/^Order received/),
    expect.stringMatching(/^Money back: .*AED 19\.50 back in all.*points: AED 5\.$/),
  ]);
});

// Dubai is four hours ahead of UTC, so these are 12:20 and 00:20 there. Both must show 12, the
// hour at which 12-hour formats differ.
test.each([
  ['2026-12-24T08:20:00Z', '12:20 PM'],
  ['2026-12-23T20:20:00Z', '12:20 AM'],
])('%s is shown as %s in Dubai', (time, expected) => {
  // The cast lets a call with just a country and a `translate` function stand in for a whole one.
  const call = { country: 'AE', translate: ({ en }: { en: string }) => en } as never;
  expect(formatDateTime(call, Date.parse(time)).formattedTime).toBe(expected);
});
