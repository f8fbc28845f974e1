import { holdState } from '../../../../testing/held';
import { renderdate, slotTimeOf } from './consultationDates';
import { speak } from '../../../../testing/speak';

const liveIn = (storedCountryCode: string) => holdState({ userReducer: { storedCountryCode } });

beforeEach(() => {
  jest.setSystemTime(new Date('2024-05-01T20:30:00Z'));
  liveIn('AE');
});

test('a chosen day and its time', async () => {
  await speak('en');
  expect([renderdate('2024-05-02'), renderdate('2024-05-06')]).toEqual([
    'Today, 2 May 2024',
    'Monday, 6 May 2024',
  ]);
  await speak('ar');
  expect(renderdate('2024-05-03')).toBe('غدًا، 3 مايو 2024');
  // Always in English, since it is compared and sent.
  expect(slotTimeOf('2024-05-03T12:05:00+04:00')).toBe('12:05 PM');
});
