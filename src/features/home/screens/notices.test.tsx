import { fireEvent, screen } from '@testing-library/react-native';
import { orders } from '../../../../gateway/seed/activities';
import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { press } from '../../../../testing/userActions';
import { renderScreens } from '../../../../testing/renderScreens';
import { createStack } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { ensureGuestToken } from '@/server/session/guestToken';
import { homeScreens } from '../routes';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

const Dashboard = () => null;
const screens = [
  { name: 'TabBar', component: createStack(homeScreens) },
  { name: 'HealthProfileDashboard', component: Dashboard },
] as const;

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
  await renderScreens(screens);
  await signIn('501000030');
  await advanceClock(1000);
});

async function comeBack() {
  navigationRef.navigate('Pharmacy');
  await advanceClock(1000);
  navigationRef.goBack();
  await advanceClock(1000);
}

test('past results are told once, and only then what the warehouse lacks', async () => {
  expect(screen.getByText('Your lab results are here')).toBeOnTheScreen();
  expect(screen.queryByText('Something is missing from your order')).toBeNull();
  await press('Close');
  await advanceClock(1000);
  expect(screen.queryByText('Your lab results are here')).toBeNull();
  expect(screen.getByText('Something is missing from your order')).toBeOnTheScreen();
  await press('Close');

  await comeBack();
  expect(screen.queryByText('Your lab results are here')).toBeNull();
  application.gateway.state.readingImports['9715010000300'] = { historicalBpSyncTimestamp: '2026-01-15' };
  await comeBack();
  expect(screen.getByText('Your lab results are here')).toBeOnTheScreen();
});

test('past results lead to the health profile, and what the warehouse lacks waits until one is home again', async () => {
  await press('Go to the dashboard');
  await advanceClock(1000);
  expect(navigationRef.getCurrentRoute()?.name).toBe('HealthProfileDashboard');
  expect(screen.queryByText('Something is missing from your order')).toBeNull();
  navigationRef.goBack();
  await advanceClock(1000);
  expect(screen.queryByText('Your lab results are here')).toBeNull();
  expect(screen.getByText('Something is missing from your order')).toBeOnTheScreen();
});

test('an order that was called off isn’t asked about, nor one on which its patient has decided', async () => {
  const send = globalThis.fetch;
  const line = { sku: '1', name: 'Hand cream', quantity: 1 };
  const called = { type: 'Shipment', status: 'Cancelled', orderDetails: { id: '700000' } };
  // Services list for a while what was called off, with all that was in it.
  globalThis.fetch = async (address, init) => {
    if (String(address).includes('700000')) return Response.json({ body: { cancelledItems: [line] } });
    const reply = await send(address, init);
    if (!String(address).includes('home-cards')) return reply;
    return Response.json({ data: [called, null, ...(await reply.json()).data] });
  };
  await comeBack();
  await press('Close');
  await advanceClock(1000);
  expect(screen.getByText(/^Order 700301/)).toBeOnTheScreen();
  await press('Send the rest');
  await advanceClock(1500);

  application.gateway.state.cancelledLines = {};
  await screen.unmount();
  await renderScreens(screens);
  await advanceClock(2000);
  expect(screen.queryByText(/^Order 700301/)).toBeNull();
  await press(/Products missing/);
  await advanceClock(1000);
  expect(screen.getByText(/^Order 700301/)).toBeOnTheScreen();
});

test('an order that lacks one more product later is asked about again', async () => {
  await press('Close');
  await advanceClock(1000);
  await press('Send the rest');
  await advanceClock(1500);
  const order = orders.find(({ id }) => id === '700301')!;
  const missing = jest.replaceProperty(order, 'missing', ['71111', '22311']);
  await comeBack();
  missing.restore();
  expect(screen.getByText('Something is missing from your order')).toBeOnTheScreen();
});

test.each([
  ['Send the rest', { 71111: 1 }, /Order received/],
  ['Cancel the whole order', { 71111: 1, 22311: 1, 72111: 1 }, undefined],
])('an order of which something is missing: %s', async (answer, cancelled, card) => {
  await press('Close');
  await advanceClock(1000);
  // Whoever closes it finds it again behind the order's card.
  await press('Close');
  await advanceClock(1000);
  expect(screen.queryByText('Something is missing from your order')).toBeNull();
  await press(/Products missing/);
  await advanceClock(1000);
  const button = screen.getByRole('button', { name: answer });
  await fireEvent.press(button);
  await fireEvent.press(button);
  await advanceClock(1500);
  expect(application.sent.filter(line => line.endsWith('items/cancel'))).toHaveLength(1);
  expect(application.gateway.state.cancelledLines).toEqual({ '700301': cancelled });
  expect(screen.queryByText('Something is missing from your order')).toBeNull();
  expect(screen.queryAllByRole('button', { name: card ?? /Products missing|received/ })).toHaveLength(
    card ? 1 : 0,
  );
});
