import { legacyTheme } from '@/base/theme/legacy';
import { getAppointmentStatusData, getApptListingScreenName, getBookingStatus } from './appointmentStatus';

const { colors } = legacyTheme;
const good = [colors.verifiedBg, colors.text.addressText];
const strong = [colors.greendarklight, colors.japaneseLaurel];
const waiting = [colors.backgroundseashell, colors.text.pendingText];
const bad = [colors.backgroundwhiteSmoke, colors.errorColor];
const fees = 'Fee being worked out';

// State, title, the colours, and those when highlighted.
test.each([
  ['noSHOW', 'Completed', waiting, waiting],
  ['booked', 'missed', waiting, waiting],
  ['Fulfilled', 'Visit', good, strong],
  ['booked', 'CONFIRMED', good, strong],
  ['booked', 'In-Progress', good, good],
  ['booked', 'Pending Payment', waiting, waiting],
  ['booked', 'Cancelled', bad, bad],
  [fees, 'Completed', good, [colors.backgroundseashell, colors.pendingText]],
  [fees, 'Pending Payment', bad, [colors.backgroundseashell, colors.pendingText]],
])('%s, %s', (status, title, plain, highlighted) => {
  for (const [highlight, expected] of [
    [false, plain],
    [true, highlighted],
  ] as const) {
    const { statusTitle, statusBGColor, statusTxtColor } = getAppointmentStatusData(
      status,
      legacyTheme,
      title,
      highlight,
    );
    expect([statusTitle, statusBGColor, statusTxtColor]).toEqual([title, ...expected]);
  }
});

test.each([
  ['150', false, 'In-Person', 'Booked', colors.japaneseLaurel],
  ['150', false, 'Online', 'Booked', colors.text.pendingText],
  ['150', true, 'Online', 'Booked', colors.japaneseLaurel],
  ['-', true, 'In-Person', 'Booked', colors.text.pendingText],
  [undefined, true, 'In-Person', 'Booked', colors.text.pendingText],
  ['150', true, 'In-Person', 'Cancelled', colors.errorColor],
])('a booking with fee %s, confirmed %s, %s, %s', (fee, isConfirmed, type, title, color) =>
  expect(getBookingStatus(fee, isConfirmed, type, legacyTheme, title).statusTxtColor).toBe(color),
);

test.each([
  [undefined, undefined, 'appointments'],
  ['All', undefined, 'appointments'],
  ['All', 'Upcoming', 'appointments upcoming'],
  ['Video', 'Past', 'appointments past video'],
])('the appointments of tab %s and filter %s', (tab, filter, name) =>
  expect(getApptListingScreenName(tab, filter)).toBe(name),
);
