import { act, fireEvent, screen, within } from '@testing-library/react-native';
import { AppState, Linking } from 'react-native';
import { toExtensions } from '@/base/helpers/fhir';
import { createStack } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { reportScreens } from '@/features/health/records/routes';
import { homeScreens } from '@/features/home/routes';
import { savePayment } from '@/features/payment/data/openPayments';
import { rememberVisit } from '@/features/pharmacy/data/endedVisit';
import { orderScreens } from '@/features/pharmacy/orders/routes';
import { settings } from '@/platform/settings';
import { ensureGuestToken } from '@/server/session/guestToken';
import { withExtensions } from '../../../../gateway/bookings/extensions';
import { signIn, startApplication } from '../../../../testing/application';
import { changeResponses } from '../../../../testing/changeResponses';
import { advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import type { ActivityItem } from '../data/banners';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

const KHALID = '501000007';
const OtherScreen = () => null;
const Tabs = createStack(homeScreens);
const screens = [
  { name: 'TabBar', component: Tabs },
  { name: 'MyAppointmentsDetails', component: OtherScreen },
  { name: 'MounjaroAppointmentSummary', component: OtherScreen },
  { name: 'HomecareAppointmentDetails', component: OtherScreen },
  ...orderScreens,
  ...reportScreens,
] as const;
const payment = { order: {}, paymentOrder: { reference: 'R1' }, method: '', since: 0, begunAt: 0 };
const getCard = (name: RegExp) => screen.getByRole('button', { name });

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
});

async function openHome(mobile = KHALID) {
  await renderScreens(screens);
  await signIn(mobile);
  await advanceClock(1000);
}

test('the home screen shows the user’s activities, also without a network', async () => {
  await openHome();
  expect(screen.getByText('Coming up')).toBeOnTheScreen();
  expect(screen.getByText('2 of 5 ready')).toBeOnTheScreen();

  application.setOnline(false);
  await screen.unmount();
  await renderScreens(screens);
  await advanceClock(1000);
  await fireEvent.press(getCard(/Dana Qasem/));
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'MyAppointmentsDetails',
    params: { id: '400002' },
  });
});

test('the card of a hospital visit shows the amount that the patient pays there, until it is paid', async () => {
  const { appointments } = application.gateway.state;
  const unpaid = { paymentCompleted: 'false', appointmentMode: 'In-Person', paymentAmount: '80.00' };
  appointments['400002'] = withExtensions(appointments['400002']!, toExtensions(unpaid));
  await openHome();
  // An icon shows the same to users who can see it.
  expect(getCard(/^In person.*Dana Qasem/)).toHaveTextContent(/You pay AED.80 when you come/);
  await act(() => savePayment('400002', { ...payment, kind: 'visit', state: 'atBank' }));
  expect(getCard(/Dana Qasem/)).not.toHaveTextContent(/You pay/);
});

test('a cancelled visit disappears when the user returns, and a user without activities sees no cards', async () => {
  await openHome();
  const visit = application.gateway.state.appointments['400002']!;
  visit.status = 'cancelled';
  navigationRef.navigate('MyAppointmentsDetails', { id: '400002' });
  await advanceClock(500);
  navigationRef.goBack();
  await advanceClock(1000);
  expect(screen.queryByRole('button', { name: /Dana Qasem/ })).toBeNull();
  expect(screen.getByText('Coming up')).toBeOnTheScreen();

  // A hidden browser window sends no requests.
  const { currentState } = AppState;
  AppState.currentState = 'background';
  application.sent.length = 0;
  await advanceClock(10 * 60_000);
  expect(application.sent).toEqual([]);
  AppState.currentState = currentState;

  // If the user stays on the screen, the visit appears within a minute.
  visit.status = 'booked';
  await advanceClock(60_000);
  expect(getCard(/Dana Qasem/)).toBeOnTheScreen();

  await screen.unmount();
  application = await startApplication();
  await ensureGuestToken();
  Object.assign(application.gateway.state, { appointments: {}, careBookings: {} });
  await openHome('501000000');
  expect(screen.getByText('Mariam')).toBeOnTheScreen();
  expect(screen.queryByText('Coming up')).toBeNull();
});

test('lab results stay on the home screen until the user has opened all of them', async () => {
  await openHome();
  const open = async (name: RegExp) => {
    await fireEvent.press(getCard(name));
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

test('a patient can open a finished visit from the home screen to order its medicine', async () => {
  await openHome();
  await act(() => rememberVisit({ appointmentId: 'v1', itemIds: '14411' }));
  await fireEvent.press(getCard(/Your video consultation/));
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'MounjaroAppointmentSummary',
    params: { appointmentId: 'v1', itemIds: '14411' },
  });
});

test('the status of a delivery is updated while its sheet is open, also after a failed request', async () => {
  await openHome();
  const countRequests = () => application.sent.filter(line => line.includes('tracking')).length;
  await fireEvent.press(getCard(/Packed/));
  await advanceClock(500);
  expect(screen.getByText('Order 700102 · 1 product')).toBeOnTheScreen();
  expect(screen.getByText('On its way')).toBeOnTheScreen();
  expect(countRequests()).toBe(1);

  application.setOnline(false);
  await advanceClock(30_000);
  expect(screen.getByText('On its way')).toBeOnTheScreen();
  application.setOnline(true);
  await advanceClock(30_000);
  expect(countRequests()).toBe(2);

  await fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  await advanceClock(1000);
  await advanceClock(60_000);
  expect(countRequests()).toBe(2);
});

test('when a delivery arrives, its own screen replaces the open sheet; after the sheet was closed, nothing opens', async () => {
  await openHome();
  const setDeliveryStep = (step: number) =>
    fetch(`${settings.staticHost}dev/orders/700102`, { method: 'PUT', body: JSON.stringify({ step }) });
  await fireEvent.press(getCard(/Packed/));
  await advanceClock(500);
  await fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  await advanceClock(1000);
  await setDeliveryStep(4);
  await advanceClock(60_000);
  expect(navigationRef.getCurrentRoute()).toMatchObject({ name: 'home' });

  await setDeliveryStep(2);
  await advanceClock(60_000);
  await fireEvent.press(getCard(/On its way/));
  await advanceClock(500);
  // Meanwhile a message has opened another screen.
  await act(() => navigationRef.navigate('MyAppointmentsDetails', { id: '400002' }));
  await setDeliveryStep(4);
  await advanceClock(60_000);
  expect(navigationRef.getCurrentRoute()).toMatchObject({ name: 'MyAppointmentsDetails' });
  await act(() => navigationRef.goBack());
  await advanceClock(30_000);
  expect(navigationRef.getCurrentRoute()).toMatchObject({ name: 'OrderTrackingDetails' });
});

test('a buyer sees the rider of an express delivery on a separate screen, and can open the order there', async () => {
  await openHome();
  await fireEvent.press(getCard(/Out for delivery/));
  await advanceClock(500);
  expect(screen.getByText('Imran')).toBeOnTheScreen();
  // The buyer sees whether cash is needed.
  const payment = within(screen.getByText('Payment details').parent!.parent!);
  expect([payment.getByText('Cash on delivery'), payment.getByText('AED 67')]).toHaveLength(2);
  await fireEvent.press(screen.getByRole('button', { name: 'View details' }));
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'MyOrderDetails',
    params: { order_id: '700101' },
  });
});

test('a prescription order shows its status and the price for the patient, who can contact its pharmacy', async () => {
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  await openHome();
  await fireEvent.press(getCard(/Prescription order/));
  await advanceClock(500);
  const sheet = within(screen.getByRole('header', { name: 'Prescription order' }).parent!);
  expect(sheet.getByText('Order received')).toBeOnTheScreen();
  expect(screen.getByText('AED 13')).toBeOnTheScreen();
  await fireEvent.press(screen.getByRole('button', { name: 'Call' }));
  await fireEvent.press(screen.getByRole('button', { name: 'WhatsApp' }));
  expect(openURL.mock.calls).toEqual([['tel:+97143500100'], ['https://wa.me/971503500100']]);
});

test.each([
  ['Processing', true],
  ['On hold', false],
  ['Cancelled', false],
])('the sheet of a prescription order without a price: %s', async (status, isBeingRead) => {
  const displayStatus = 'We can’t read your prescription. Please send another photo';
  const undoCards = changeResponses<{ data: ActivityItem[] }>('home-cards', ({ data }) => ({
    data: data.map(item => (item.type === 'Prescription' ? { ...item, status, displayStatus } : item)),
  }));
  const undoOrder = changeResponses<{ payments: [] }>('prescription-order', order => ({
    ...order,
    payments: [],
  }));
  await openHome();
  await fireEvent.press(getCard(/Prescription order/));
  await advanceClock(500);
  expect(screen.getByRole('header', { name: 'Prescription order' })).toBeOnTheScreen();
  expect(!!screen.queryByText('Our pharmacists are reading your prescription.')).toBe(isBeingRead);
  // The pharmacy's whole text is on the card and on the sheet.
  expect(screen.getAllByText(displayStatus).map(({ props }) => props.numberOfLines)).toEqual([0, 0]);
  undoCards();
  undoOrder();
});

test('care at home has a card if the service writes its type and part of the day as codes', async () => {
  // In the Emirates, this is already the next day.
  const fields = { type: 'HOME_CARE', schedule: 'MORNING', date: '2027-01-14T20:00:00Z' };
  const undo = changeResponses<{ data: ActivityItem[] }>('home-cards', ({ data }) => ({
    data: data.map(item => (item.type === 'Homecare' ? { ...item, ...fields } : item)),
  }));
  await openHome();
  await fireEvent.press(getCard(/Fri 15 Jan, morning/));
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'HomecareAppointmentDetails',
    params: { consignmentId: application.gateway.state.careBookings.HC700005!.visits[0]!.id },
  });
  undo();
});

test('while the bank checks the payment for care at home, the card says so', async () => {
  const { careBookings } = application.gateway.state;
  careBookings.HC700005!.reference = undefined;
  await openHome();
  expect(screen.getByText('Payment Pending')).toBeOnTheScreen();
  await act(() => savePayment('HC700005', { ...payment, kind: 'care', state: 'atBank' }));
  expect(screen.queryByText('Payment Pending')).toBeNull();
  expect(screen.getByText('Payment Being Checked')).toBeOnTheScreen();
});
