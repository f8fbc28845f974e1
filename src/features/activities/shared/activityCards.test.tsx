import { act, fireEvent, screen, within } from '@testing-library/react-native';
import { withExtensions } from '../../../../gateway/bookings/extensions';
import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { drawScreens } from '../../../../testing/screens';
import { createStack } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { toExtensions } from '@/base/helpers/fhir';
import { ensureGuestToken } from '@/server/session/guestToken';
import { Linking } from 'react-native';
import { settings } from '@/platform/settings';
import { homeScreens } from '@/features/home/routes';
import { savePayment } from '@/features/payment/data/openPayments';
import { rememberVisit } from '@/features/pharmacy/data/endedVisit';
import { reportScreens } from '@/features/health/records/routes';
import { orderScreens } from '@/features/pharmacy/orders/routes';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

const KHALID = '501000007';
const Opened = () => null;
const Tabs = createStack(homeScreens);
const screens = [
  { name: 'TabBar', component: Tabs },
  { name: 'MyAppointmentsDetails', component: Opened },
  { name: 'MounjaroAppointmentSummary', component: Opened },
  ...orderScreens,
  ...reportScreens,
] as const;
const payment = { thing: {}, order: { reference: 'R1' }, method: '', since: 0, begunAt: 0 };
const card = (name: RegExp) => screen.getByRole('button', { name });

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
});

async function openHome(mobile = KHALID) {
  await drawScreens(screens);
  await signIn(mobile);
  await advanceClock(1000);
}

test('the home shows what somebody waits for, and keeps it without a network', async () => {
  await openHome();
  expect(screen.getByText('Coming up')).toBeOnTheScreen();
  expect(screen.getByText('2 of 5 ready')).toBeOnTheScreen();

  application.setOnline(false);
  await screen.unmount();
  await drawScreens(screens);
  await advanceClock(1000);
  await fireEvent.press(card(/Dana Qasem/));
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'MyAppointmentsDetails',
    params: { id: '400002' },
  });
});

test('a visit to the hospital says what is paid there, until it is paid', async () => {
  const { appointments } = application.gateway.state;
  const unpaid = { paymentCompleted: 'false', appointmentMode: 'In-Person', paymentAmount: '80.00' };
  appointments['400002'] = withExtensions(appointments['400002']!, toExtensions(unpaid));
  await openHome();
  // A picture says it to those who see it.
  expect(card(/^In person.*Dana Qasem/)).toHaveTextContent(/You pay AED.80 when you come/);
  await act(() => savePayment('400002', { ...payment, kind: 'visit', state: 'atBank' }));
  expect(card(/Dana Qasem/)).not.toHaveTextContent(/You pay/);
});

test('a cancelled visit is gone when somebody comes back, and who waits for nothing sees no strip', async () => {
  await openHome();
  const visit = application.gateway.state.appointments['400002']!;
  visit.status = 'cancelled';
  navigationRef.navigate('MyAppointmentsDetails', { id: '400002' });
  await advanceClock(500);
  navigationRef.goBack();
  await advanceClock(1000);
  expect(screen.queryByRole('button', { name: /Dana Qasem/ })).toBeNull();
  expect(screen.getByText('Coming up')).toBeOnTheScreen();

  // Whoever stays hears of it within a minute.
  visit.status = 'booked';
  await advanceClock(60_000);
  expect(card(/Dana Qasem/)).toBeOnTheScreen();

  await screen.unmount();
  application = await startApplication();
  await ensureGuestToken();
  Object.assign(application.gateway.state, { appointments: {}, careBookings: {} });
  await openHome('501000000');
  expect(screen.getByText('Mariam')).toBeOnTheScreen();
  expect(screen.queryByText('Coming up')).toBeNull();
});

test('lab results stay on the home until somebody has opened all of them', async () => {
  await openHome();
  const open = async (name: RegExp) => {
    await fireEvent.press(card(name));
    await advanceClock(1000);
    expect(navigationRef.getCurrentRoute()!.name).toBe('ReportsView');
    await act(async () => navigationRef.goBack());
    await advanceClock(1000);
  };
  await open(/2 of 5 ready/);
  expect(screen.getByText('2 of 5 ready')).toBeOnTheScreen();
  application.gateway.state.visitRecords.find(({ id }) => id === 'L400001')!.ready = 5;
  await advanceClock(60_000);
  await open(/5 of 5 ready|Ready/);
  expect(screen.queryByText(/ready$/i)).toBeNull();
});

test('a visit after which a medicine can be ordered is a press away until its patient goes on', async () => {
  await openHome();
  await act(() => rememberVisit({ appointmentId: 'v1', itemIds: '14411' }));
  await fireEvent.press(card(/Your video consultation/));
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'MounjaroAppointmentSummary',
    params: { appointmentId: 'v1', itemIds: '14411' },
  });
});

test('a delivery is followed while its sheet is open, through a failure too', async () => {
  await openHome();
  const asked = () => application.sent.filter(line => line.includes('tracking')).length;
  await fireEvent.press(card(/Packed/));
  await advanceClock(500);
  expect(screen.getByText('Order 700102 · 1 product')).toBeOnTheScreen();
  expect(screen.getByText('On its way')).toBeOnTheScreen();
  expect(asked()).toBe(1);

  application.setOnline(false);
  await advanceClock(30_000);
  expect(screen.getByText('On its way')).toBeOnTheScreen();
  application.setOnline(true);
  await advanceClock(30_000);
  expect(asked()).toBe(2);

  await fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  await advanceClock(1000);
  await advanceClock(60_000);
  expect(asked()).toBe(2);
});

test('when a delivery arrives, a page of its own takes the place of the sheet; a closed sheet opens nothing', async () => {
  await openHome();
  const arrive = (step: number) =>
    fetch(`${settings.staticHost}dev/orders/700102`, { method: 'PUT', body: JSON.stringify({ step }) });
  await fireEvent.press(card(/Packed/));
  await advanceClock(500);
  await fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  await advanceClock(1000);
  await arrive(4);
  await advanceClock(60_000);
  expect(navigationRef.getCurrentRoute()).toMatchObject({ name: 'home' });

  await arrive(2);
  await advanceClock(60_000);
  await fireEvent.press(card(/On its way/));
  await advanceClock(500);
  // A message has led elsewhere meanwhile.
  await act(() => navigationRef.navigate('MyAppointmentsDetails', { id: '400002' }));
  await arrive(4);
  await advanceClock(60_000);
  expect(navigationRef.getCurrentRoute()).toMatchObject({ name: 'MyAppointmentsDetails' });
  await act(() => navigationRef.goBack());
  await advanceClock(30_000);
  expect(navigationRef.getCurrentRoute()).toMatchObject({ name: 'OrderTrackingDetails' });
});

test('who brings an express delivery is on a page of its own, from which the order is a press away', async () => {
  await openHome();
  await fireEvent.press(card(/Out for delivery/));
  await advanceClock(500);
  expect(screen.getByText('Imran')).toBeOnTheScreen();
  // So one knows whether to have cash ready.
  const payment = within(screen.getByText('Payment details').parent!.parent!);
  expect([payment.getByText('Cash on delivery'), payment.getByText('AED 67')]).toHaveLength(2);
  await fireEvent.press(screen.getByRole('button', { name: 'View details' }));
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'MyOrderDetails',
    params: { order_id: '700101' },
  });
});

test('a prescription order says how far it is and what the patient pays, and its pharmacy is a press away', async () => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  await openHome();
  await fireEvent.press(card(/Prescription order/));
  await advanceClock(500);
  const sheet = within(screen.getByRole('header', { name: 'Prescription order' }).parent!);
  expect(sheet.getByText('Order received')).toBeOnTheScreen();
  expect(screen.getByText('AED 13')).toBeOnTheScreen();
  await fireEvent.press(screen.getByRole('button', { name: 'Call' }));
  await fireEvent.press(screen.getByRole('button', { name: 'WhatsApp' }));
  expect(open.mock.calls).toEqual([['tel:+97143500100'], ['https://wa.me/971503500100']]);
});

test('while a bank looks at the payment for care at home, its card says so', async () => {
  const { careBookings } = application.gateway.state;
  careBookings.HC700005!.reference = undefined;
  await openHome();
  expect(screen.getByText('Payment Pending')).toBeOnTheScreen();
  await act(() => savePayment('HC700005', { ...payment, kind: 'care', state: 'atBank' }));
  expect(screen.queryByText('Payment Pending')).toBeNull();
  expect(screen.getByText('Payment Being Checked')).toBeOnTheScreen();
});
