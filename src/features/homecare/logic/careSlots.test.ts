import { setTestLanguage } from '../../../../testing/setTestLanguage';
import { checkSlotsSorting, GENDER_LIST, timeConvert } from './careSlots';

const periods = {
  EVENING: { fromTime: '17:00' },
  NIGHT: { fromTime: '00:00' },
  MORNING: { fromTime: '06:00' },
  AFTERNOON: { fromTime: '12:00' },
};

test('the night is the last period of a day', () => {
  const names = (day: object) => checkSlotsSorting({ date: '2024-05-01', ...day }).map(({ name }) => name);
  expect(names(periods)).toEqual(['MORNING', 'AFTERNOON', 'EVENING', 'NIGHT']);
  expect(names({ MORNING: periods.MORNING, EVENING: periods.EVENING })).toEqual(['EVENING', 'MORNING']);
  expect(names({})).toEqual([]);
});

test.each([
  [0, '0 minutes', '0 دقيقة'],
  [60, '1 hour', 'ساعة واحدة'],
  [135, '2 hours 15 minutes', 'ساعتان و15 دقيقة'],
  [185, '3 hours 5 minutes', '3 ساعات و5 دقائق'],
])('the text for %d minutes', async (minutes, english, arabic) => {
  await setTestLanguage('ar');
  expect(timeConvert(minutes)).toBe(arabic);
  expect(GENDER_LIST[0]!.title).toBe('رجل');
  await setTestLanguage('en');
  expect(timeConvert(minutes)).toBe(english);
  expect(GENDER_LIST[0]!.title).toBe('Male');
});
