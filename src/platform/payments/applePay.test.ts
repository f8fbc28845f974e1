import { forgetRecordedEvents, recordedEvents } from '../analytics/received';
import { agreeToApplePay, initiateApplePay } from './applePay';

const mockSeen: unknown[] = [];
const mockShown = () => recordedEvents('sessionRecording').at(-1)?.given[0];
jest.mock('expo', () => ({
  requireOptionalNativeModule: () => ({
    async pay() {
      mockSeen.push(mockShown());
      return 'Success';
    },
    async agree() {
      mockSeen.push(mockShown());
      throw new Error('No sheet');
    },
  }),
}));

test('no recording shows Apple’s sheet, and it goes on afterwards whatever came of that', async () => {
  forgetRecordedEvents();
  const merchant = { merchantIdentifier: 'merchant.pellio', merchantName: 'Pellio', countryCode: 'AE' };
  const amount = { value: 10000, currencyCode: 'AED' };
  const order = { reference: '1', amount, _links: { applePay: { href: 'https://pay.pellio.example' } } };
  expect(await initiateApplePay(order, merchant)).toBe('done');
  expect(mockShown()).toBe(true);
  await expect(agreeToApplePay({ ...merchant, currencyCode: 'AED', amount: 10000 })).rejects.toThrow(
    'No sheet',
  );
  expect([mockSeen, mockShown()]).toEqual([[false, false], true]);
});
