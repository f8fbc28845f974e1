import { forgetRecordedEvents, recordedEvents } from '../analytics/createAnalyticsService';
import { agreeToApplePay, initiateApplePay } from './applePay';

const mockStates: unknown[] = [];
const mockIsScreenRecorded = () => recordedEvents('sessionRecording').at(-1)?.args[0];
jest.mock('expo', () => ({
  requireOptionalNativeModule: () => ({
    async pay() {
      mockStates.push(mockIsScreenRecorded());
      return 'Success';
    },
    async agree() {
      mockStates.push(mockIsScreenRecorded());
      throw new Error('No sheet');
    },
  }),
}));

test('the session recording stops while Apple’s payment sheet is open, and continues afterwards, even after an error', async () => {
  forgetRecordedEvents();
  const merchant = { merchantIdentifier: 'merchant.pellio', merchantName: 'Pellio', countryCode: 'AE' };
  const amount = { value: 10000, currencyCode: 'AED' };
  const order = { reference: '1', amount, _links: { applePay: { href: 'https://pay.pellio.example' } } };
  expect(await initiateApplePay(order, merchant)).toBe('done');
  expect(mockIsScreenRecorded()).toBe(true);
  await expect(agreeToApplePay({ ...merchant, currencyCode: 'AED', amount: 10000 })).rejects.toThrow(
    'No sheet',
  );
  expect([mockStates, mockIsScreenRecorded()]).toEqual([[false, false], true]);
});
