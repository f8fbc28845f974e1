import { at, patientOf } from '../testing/gatewayPeople';
import { createGateway } from './gateway';
import { written } from './moments';

const now = Date.parse('2026-12-24T06:00:00Z');
const mariam = ['501000000', '9715010000000'] as const;
const khalid = ['501000007', '9715010000070'] as const;

interface Told {
  id: string;
  message: string;
  custom: string;
  additionalData: { notificationTitle: string; serviceType?: string };
}

/** Signs somebody in, and reads their notifications about one visit or order. */
async function readerOf([number, userId]: readonly [string, string], thing: string) {
  const gateway = createGateway({ clock: () => now });
  const ask = await patientOf(gateway, number);
  const query = `userId=${userId}&userType=Patient&allProfile=true`;
  return {
    gateway,
    ask,
    async told() {
      const { body } = await ask('GET', `${at.BASE_URL}${at.GET_NOTIFICATIONS}?${query}`);
      const list = (body.data as Told[]).filter(({ id }) => id.startsWith(`${thing}-`));
      return list.map(({ message, additionalData }) =>
        [additionalData.notificationTitle, message].join(': '),
      );
    },
  };
}

test.each([
  [
    'a package',
    mariam,
    'PB800002',
    /^Package booked: .*\. Paid: AED 288\.$/,
    [
      `${at.BASE_URL}${at.HEALTH_PACKAGES}/booked/PB800002/cancel`,
      { bookingId: 'PB800002', patientId: mariam[1], packageId: 'HP12', cancelReason: 'time' },
    ],
    /^Package cancelled: .*You get AED 288 back/,
  ],
  [
    'a package that is paid at the visit',
    mariam,
    'CV7001',
    /^Package booked: (?!.*Paid)/,
    [at.CANCEL_PACKAGE_APPOINTMENT('en', '7001'), { cancellation_reason: 'time' }],
    /^Package cancelled: (?!.*back)/,
  ],
  [
    'care at home',
    mariam,
    'HC700001',
    /^Care at home booked: .*25 Dec\. Paid: AED \d+\.$/,
    [
      at.HOMECARE_SEARCH_API + at.HOMECARE_APPOINTMENT_CANCEL_URL,
      { bookingId: 'HC700001', cancelledBy: mariam[1], reason: 'time' },
    ],
    /^Care at home cancelled: .*You get AED \d+ back/,
  ],
  [
    'an order',
    khalid,
    '700102',
    /^Order received: Order 700102\.$/,
    [at.BASE_URL + at.CANCEL_ORDER_URL, { orderId: '700102', reason: 'time' }],
    /^Order cancelled: Order 700102\.$/,
  ],
] as const)('what one is told of %s follows it', async (_, who, thing, before, [address, body], after) => {
  const { ask, told } = await readerOf(who, thing);
  expect(await told()).toEqual([expect.stringMatching(before)]);
  expect((await ask('POST', address, body)).status).toBe(200);
  expect(await told()).toEqual([expect.stringMatching(after)]);
});

test.each(['PB800002', 'CV7001'])('nothing is told of %s while it waits for its payment', async thing => {
  const { gateway, told } = await readerOf(mariam, thing);
  expect(await told()).toHaveLength(1);
  gateway.state.partnerBookings[7001]!.paymentMode = 'CARD';
  for (const order of Object.values(gateway.state.orders)) order.state = 'STARTED';
  expect(await told()).toEqual([]);
});

test('a notification says what is given back in all for parts of an order', async () => {
  const { gateway, told } = await readerOf(khalid, '700100');
  gateway.state.givenBack['700100'] = { money: 19.5, points: 5 };
  expect(await told()).toEqual([
    expect.stringMatching(/^Order received/),
    expect.stringMatching(/^Money back: .*AED 19\.50 back in all.*points: AED 5\.$/),
  ]);
});

test.each([
  ['2026-12-24T08:20:00Z', '12:20 PM'],
  ['2026-12-23T20:20:00Z', '12:20 AM'],
])('%s is written as %s in Dubai', (moment, words) => {
  const call = { country: 'AE', say: ({ en }: { en: string }) => en } as never;
  expect(written(call, Date.parse(moment)).formattedTime).toBe(words);
});
