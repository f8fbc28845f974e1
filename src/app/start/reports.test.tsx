/*
 * Books and pays for a video visit through the user interface, then compares the logged analytics
 * events with `expected`. The records are cleared once the home page is open, so the comparison
 * covers just the steps from there to the confirmation. Objects such as `doctor` and `time` are
 * spread into several expected events, which ties those events to the same booking.
 */
import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { View } from 'react-native';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { signIn, startApplication } from '../../../testing/application';
import { advanceClock } from '../../../testing/clock';
import { payOnPage } from '../../../testing/paymentPage';
import { chooseMarket, currentRouteName, startRun } from '../../../testing/startRun';
import { press } from '../../../testing/userActions';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);
// The same module supplies `payOnPage`, so the test can pay on the page that the application shows
// in place of the real one.
jest.mock('@/platform/payments/PageView', () => require('../../../testing/paymentPage'));

/**
 * The cast reaches the mock functions on the prototype of the mocked `View`, which its type
 * doesn't show.
 */
const { measureInWindow } = (View as unknown as { prototype: Record<string, jest.Mock> }).prototype;
const KHALID = '501000007';
const timeoutOption = { timeout: 5000 };

/** Content further down is rendered only after the user scrolls there. */
async function scrollDown() {
  // Climbs from a link that is already rendered to the scroll view around it, whose handlers are
  // then called directly.
  let view = screen.getByRole('link', { name: 'Our clinics' });
  while (view.type !== 'RCTScrollView') view = view.parent!;
  const { onContentSizeChange, onScroll } = view.props;
  // The content is 3000 high and the window 800, so an offset of 500 shows the part from 500 to
  // 1300.
  const [contentSize, layoutMeasurement] = [3000, 800].map(height => ({ width: 390, height }));
  await act(async () => {
    onContentSizeChange(390, 3000);
    onScroll({ nativeEvent: { contentOffset: { x: 0, y: 500 }, contentSize, layoutMeasurement } });
  });
}
const pressFirst = async (role: string, name: RegExp) =>
  userEvent.press((await screen.findAllByRole(role, { name }, timeoutOption))[0]!);

// Khalid's insurer pays for the visit, and he pays his share.
const doctor = { doctor_name: 'Dr. Samir Toukan', speciality: 'Cardiology' };
const clinic = { facility_name: 'Pellio Hospital Downtown', facility_type: 'hospital' };
const time = { appointment_date: '2026-01-15', appointment_time: '12:20:00' };
const payment = {
  payment_type: 'pay via new card',
  payment_method: 'self-pay',
  payment_amount: 80,
  currency: 'AED',
};
/**
 * Number and order of the events must match, while an event may carry more fields than listed. A
 * field after a spread wins: `confirm_appointment` reports 'pay via insurance' instead of
 * 'self-pay'. The insurer's 320 and Khalid's 80 make 400, and the purchase has just his 80 as its
 * value.
 */
const expected: [event: string, fields: object][] = [
  ['item_selected', { screen_name: 'home page', item_name: 'Cardiology', position: 4 }],
  ['screen_view', { screen_name: 'cardiology', page_type: 'doctor listing page', number_of_doctors: 2 }],
  [
    'doctor_card_click',
    {
      ...doctor,
      ...clinic,
      selection: 'video card',
    },
  ],
  ['view_doctor_details', { ...doctor, ...clinic, screen_name: 'dr samir toukan' }],
  ['slot_selection', { ...doctor, ...clinic, ...time, appointment_mode: 'video consultation' }],
  ['begin_checkout_vc', { ...doctor, ...clinic, ...time, insurance_coverage: 'true' }],
  [
    'confirm_appointment',
    {
      ...doctor,
      ...clinic,
      ...time,
      ...payment,
      payment_method: 'pay via insurance',
      screen_name: 'appointment checkout',
      insurance_provider: 'Gulf Care',
    },
  ],
  ['add_payment_info_initiated', { ...payment, screen_name: 'instantgp checkout' }],
  [
    'purchase',
    {
      ...doctor,
      ...time,
      value: 80,
      insurance_provider: 'Gulf Care',
      teleconsult_insurance_amount: 320,
      teleconsult_copay_amount: 80,
    },
  ],
  ['add_payment_info_status', { ...payment, payment_status: 'successful', screen_name: 'success' }],
  [
    'view_item_list',
    { ...doctor, section_name: 'For your heart', items: [...Array(8).keys()].map(index => ({ index })) },
  ],
];

test('the analytics events describe each step from the home page to a paid visit', async () => {
  const { gateway } = await startApplication();
  chooseMarket();
  await startRun();
  await advanceClock(3000);
  await signIn(KHALID);
  await advanceClock(1000);
  await waitFor(() => expect(currentRouteName()).toBe('home'), timeoutOption);
  // Start and sign-in may log events too, and a single extra one would break the comparison of the
  // whole list.
  forgetRecordedEvents();

  await scrollDown();
  await press('Cardiology', 'link');
  await pressFirst('button', /^Video/);
  // Matches labels that begin with a time. The first must be 12:20, as `time` expects.
  await pressFirst('radio', /^\d+:\d\d/);
  await press('Continue');
  await press('Pay by new card', 'radio');
  await press('Book appointment');
  await payOnPage(gateway);
  await screen.findByText('Your appointment is confirmed', {}, timeoutOption);
  // Products are reported as soon as they are visible.
  measureInWindow!.mockImplementation(answer => answer(0, 0, 300, 100));
  // The measurements must have their answer before the clock moves, since the last expected event
  // depends on products being visible.
  await advanceClock(4500);
  const reported = recordedEvents('appAnalytics').filter(({ operation }) => operation === 'logEvent');
  expect(reported.map(({ args }) => args)).toMatchObject(expected);
});
