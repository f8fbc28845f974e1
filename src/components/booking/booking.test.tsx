import { NavigationContext } from '@react-navigation/native';
import { act, render, screen, userEvent, within } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { AppState } from 'react-native';
import { Provider } from 'react-redux';
import ar from '@/app/start/texts/made/ar';
import en from '@/app/start/texts/made/en';
import { store } from '@/base/store/store';
import { showTexts } from '@/base/texts/text';
import { advanceClock } from '../../../testing/clock';
import { replaceStore } from '../../../testing/replaceStore';
import { addNight, formatFullDate } from './dayNames';
import { DayStrip, type Day } from './DayStrip';
import { DayTimes } from './DayTimes';
import { ModalDateComponent } from './ModalDateComponent';
import { TimeComponent } from './TimeComponent';

beforeEach(() => {
  showTexts('en', en);
  replaceStore({ userReducer: { storedCountryCode: 'AE' } });
  // Ten minutes before midnight in Dubai.
  jest.setSystemTime(new Date('2026-12-29T19:50:00Z'));
});

const focusedNavigation = { isFocused: () => true, addListener: () => () => {} } as never;
const wrapper = ({ children }: PropsWithChildren) => (
  <Provider store={store as never}>
    <NavigationContext value={focusedNavigation}>{children}</NavigationContext>
  </Provider>
);

const names = (role: 'radio' | 'header') =>
  screen.getAllByRole(role).map(({ props }) => props.accessibilityLabel ?? props.children);

const days: Day[] = [
  { date: '2026-12-30', slotCount: 12 },
  { date: '2026-12-31' },
  { date: '2027-01-01', slotCount: 1, isDisabled: true },
];

it.each([
  ['en' as const, en, 'December 2026', ['Wednesday 30 December, 12 times', 'Thursday 31 December, No times']],
  ['ar' as const, ar, 'ديسمبر 2026', ['الأربعاء 30 ديسمبر، 12 موعدًا', 'الخميس 31 ديسمبر، لا مواعيد']],
])('names the days in "%s" and says how many times are free', async (language, texts, month, labels) => {
  showTexts(language, texts);
  await render(<DayStrip days={days} onSelect={() => {}} />, { wrapper });
  expect(names('header')).toEqual([month]);
  expect(names('radio').slice(0, 2)).toEqual(labels);
});

it('names the day that the service means, although it began earlier in UTC', async () => {
  await render(<DayStrip days={[{ date: '2027-01-01T00:00:00+04:00' }]} onSelect={() => {}} />, { wrapper });
  expect(names('header')).toEqual(['January 2027']);
  expect(names('radio')).toEqual(['Friday 1 January, No times']);
});

it('a day is called "Today" as soon as it begins, even on a phone that was asleep', async () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  await render(<DayStrip days={days} onSelect={() => {}} />, { wrapper });
  expect(screen.queryByText('Today')).toBeNull();
  await advanceClock(11 * 60_000);
  expect(within(screen.getByRole('radio', { name: /^Wednesday 30/ })).getByText('Today')).toBeTruthy();

  jest.setSystemTime(new Date('2026-12-31T05:00:00Z'));
  await act(async () => listen.mock.calls.forEach(([, listener]) => listener('active')));
  expect(within(screen.getByRole('radio', { name: /^Thursday 31/ })).getByText('Today')).toBeTruthy();
});

it.each([
  ['2027-06-26', 'Saturday 26 June', 'السبت 26 يونيو'],
  ['2027-06-27', 'Sunday 27 June 2027', 'الأحد 27 يونيو 2027'],
  ['2026-01-10', 'Saturday 10 January 2026', 'السبت 10 يناير 2026'],
])('the date %s includes the year if it is half a year away', (day, english, arabic) => {
  expect(formatFullDate(day)).toBe(english);
  showTexts('ar', ar);
  expect(formatFullDate(day)).toBe(arabic);
});

it.each([
  ['AE', '2027-01-07T20:20:00Z', 'Time\nNight from Thursday to Friday'],
  ['AE', '2027-01-08T01:00:00Z', 'Time'],
  ['SA', '2027-01-08T01:00:00Z', 'Time\nNight from Thursday to Friday'],
  ['AE', '', 'Time'],
  ['AE', 'soon', 'Time'],
])('in %s, a visit at "%s" is shown as "%s"', (storedCountryCode, start, text) => {
  replaceStore({ userReducer: { storedCountryCode } });
  expect(addNight('Time', start)).toBe(text);
});

it("a day without times can be selected, a disabled day can't", async () => {
  const onSelect = jest.fn();
  await render(<DayStrip days={days} selectedDate="2026-12-30" onSelect={onSelect} />, { wrapper });
  await userEvent.press(screen.getByText('31'));
  await userEvent.press(screen.getByText('01'));
  expect(onSelect.mock.calls).toEqual([[days[1]]]);
});

it('the arrow shows the next month, even in another year, and a new selection shows its own month', async () => {
  const strip = (selectedDate: string) => <DayStrip {...{ days, selectedDate }} onSelect={() => {}} />;
  await render(strip('2026-12-30'), { wrapper });
  const next = () => screen.getByRole('button', { name: 'Next month' });
  await userEvent.press(next());
  expect(names('header')).toEqual(['January 2027']);
  expect(next()).toBeDisabled();

  await screen.rerender(strip('2026-12-31'));
  expect(names('header')).toEqual(['December 2026']);
});

it.each([
  [1, 'موعد واحد'],
  [2, 'موعدان'],
  [10, '10 مواعيد'],
  [11, '11 موعدًا'],
  [undefined, 'لا مواعيد'],
])('counts %s times in Arabic', async (slotCount, text) => {
  showTexts('ar', ar);
  await render(
    <ModalDateComponent day="الأحد" date="05" selected={false} {...{ slotCount }} onSelect={() => {}} />,
  );
  expect(screen.getByText(text)).toBeTruthy();
});

const slot = (time: string, isBooked = false) => ({ time, isBooked, insuranceCovered: isBooked });

it("groups the times by part of the day, and a booked time can't be selected", async () => {
  const onSelect = jest.fn();
  const groups = [
    { title: 'Morning', slots: [slot('09:00 AM'), slot('09:30 AM', true)] },
    { title: 'Afternoon', slots: [] },
    { title: 'Evening', slots: [slot('06:00 PM')] },
  ];
  // The selected time may have been booked by another patient since.
  await render(<DayTimes groups={groups} isSelected={({ isBooked }) => isBooked} onSelect={onSelect} />);
  expect(names('header')).toEqual(['Morning', 'Evening']);
  expect(screen.getByRole('radio', { name: '9:30 AM, taken' })).not.toBeChecked();

  await userEvent.press(screen.getByText('9:30 AM'));
  await userEvent.press(screen.getByText('6:00 PM'));
  expect(onSelect.mock.calls).toEqual([[groups[2]!.slots[0]]]);
});

it('a single time calls onSelect even if the time is booked', async () => {
  const onSelect = jest.fn();
  await render(<TimeComponent time="09:30 AM" selected={false} isBooked onSelect={onSelect} />);
  await userEvent.press(screen.getByText('09:30 AM'));
  expect(onSelect).toHaveBeenCalled();
});

it('a day without times says that there are none', async () => {
  await render(
    <DayTimes groups={[{ title: 'Morning', slots: [] }]} isSelected={() => false} onSelect={() => {}} />,
  );
  expect(screen.getByText('No times available on this day')).toBeTruthy();
  expect(screen.queryByText('Morning')).toBeNull();
});
