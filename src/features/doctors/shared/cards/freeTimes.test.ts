import { fillHandle } from '@/base/store/handle';
import { speak } from '@/base/helpers/texts/speak';
import { renderDate, waysToSee } from './freeTimes';

const liveIn = (storedCountryCode: string) =>
  fillHandle({ getState: () => ({ userReducer: { storedCountryCode } }) } as any, {} as any);

// A Monday.
beforeEach(() => jest.setSystemTime(new Date('2026-12-21T10:00:00Z')));

test.each([
  ['2026-12-21T12:15:00.000+0000', 'Today at 4:15 PM', 'اليوم 3:15 م'],
  ['2026-12-21T20:30:00.000+0000', 'Tomorrow at 12:30 AM', 'اليوم 11:30 م'],
  ['2026-12-23T06:00:00.000+0000', 'Wed, 23 December at 10:00 AM', 'الأربعاء، 23 ديسمبر، 9:00 ص'],
  ['2026-12-28T06:00:00.000+0000', 'Mon, 28 December at 10:00 AM', 'الاثنين، 28 ديسمبر، 9:00 ص'],
])('%s, in Dubai and in Riyadh', async (time, emirates, saudiArabia) => {
  liveIn('AE');
  await speak('en');
  expect(renderDate(time)).toBe(emirates);
  liveIn('SA');
  await speak('ar');
  expect(renderDate(time)).toBe(saudiArabia);
});

test('each way to see a doctor has the first free time of all clinics', () => {
  const doctor = {
    id: '1',
    name: 'Dr. Sara Haddad',
    consultation: ['online', 'offline'] as ('online' | 'offline')[],
    facilityDetails: [
      { id: 'a', qmxId: '101', offlineSlot: '2026-12-22T06:00:00.000+0000' },
      { id: 'b', qmxId: '102', offlineSlot: '2026-12-21T12:00:00.000+0000' },
    ],
  };
  const seen = waysToSee(doctor).map(({ mode, next }) => [mode, next?.qmxID]);
  expect(seen).toEqual([
    ['offline', '102'],
    ['online', undefined],
  ]);
  expect(waysToSee({ ...doctor, consultation: ['online'] })).toHaveLength(1);
});
