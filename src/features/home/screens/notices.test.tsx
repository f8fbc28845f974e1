/*
 * Tests the dialogs that the home page shows after a sign-in: the announcement of lab results and
 * the question about products missing from an order. The setup signs in a user for whom both are
 * due, so closing the first brings up the second. The tests leave and return to the page, change
 * the gateway's data in between, and check what is shown again and what isn't. Waiting is done by
 * advancing the clock, which gives requests time to finish.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { createStack } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { ensureGuestToken } from '@/server/session/guestToken';
import { orders } from '../../../../gateway/seed/activities';
import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { press } from '../../../../testing/userActions';
import { homeScreens } from '../routes';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

const Dashboard = () => null;
/**
 * The home screens form a stack inside the tab route, and the dashboard lies beside it, so opening
 * the dashboard covers the whole stack.
 */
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

/**
 * The home page checks for notices when it becomes visible, so a test that changes data has to
 * leave the page and come back. Each pause lets the requests finish.
 */
async function returnHome() {
  navigationRef.navigate('Pharmacy');
  await advanceClock(1000);
  navigationRef.goBack();
  await advanceClock(1000);
}

test('the home page announces lab results once, and after that the missing products of an order', async () => {
  expect(screen.getByText('Your lab results are here')).toBeOnTheScreen();
  expect(screen.queryByText('Something is missing from your order')).toBeNull();
  await press('Close');
  await advanceClock(1000);
  expect(screen.queryByText('Your lab results are here')).toBeNull();
  expect(screen.getByText('Something is missing from your order')).toBeOnTheScreen();
  await press('Close');

  // Results that were closed aren't announced again by a mere return. A new import on the server
  // then makes them due once more.
  await returnHome();
  expect(screen.queryByText('Your lab results are here')).toBeNull();
  application.gateway.state.readingImports['9715010000300'] = { historicalBpSyncTimestamp: '2026-01-15' };
  await returnHome();
  expect(screen.getByText('Your lab results are here')).toBeOnTheScreen();
});

test('a patient can open the health profile from the results, and sees missing products after returning home', async () => {
  await press('Go to the dashboard');
  await advanceClock(1000);
  expect(navigationRef.getCurrentRoute()?.name).toBe('HealthProfileDashboard');
  // Leaving through the results must not bring up the second dialog over the dashboard. It waits
  // until the home page is visible again.
  expect(screen.queryByText('Something is missing from your order')).toBeNull();
  navigationRef.goBack();
  await advanceClock(1000);
  expect(screen.queryByText('Your lab results are here')).toBeNull();
  expect(screen.getByText('Something is missing from your order')).toBeOnTheScreen();
});

test('a buyer isn’t asked about a cancelled order, or again about an order for which they have decided', async () => {
  const originalFetch = globalThis.fetch;
  const item = { sku: '1', name: 'Hand cream', quantity: 1 };
  const cancelledCard = { type: 'Shipment', status: 'Cancelled', orderDetails: { id: '700000' } };
  // For a while, the services still list a cancelled order with all its products.
  globalThis.fetch = async (address, init) => {
    // Answers the details of order 700000 directly, with its one product cancelled. Other requests
    // go to the gateway, and the list of home cards gets the cancelled order and an empty entry
    // put in front.
    if (String(address).includes('700000')) return Response.json({ body: { cancelledItems: [item] } });
    const reply = await originalFetch(address, init);
    if (!String(address).includes('home-cards')) return reply;
    return Response.json({ data: [cancelledCard, null, ...(await reply.json()).data] });
  };
  await returnHome();
  await press('Close');
  await advanceClock(1000);
  // The question is about 700301, although the cancelled order comes first in the list, and the
  // null entry does no harm.
  expect(screen.getByText(/^Order 700301/)).toBeOnTheScreen();
  await press('Send the rest');
  await advanceClock(1500);

  // The server forgets the cancellation, so the product counts as missing again. If the question
  // stays away now, that is due to the decision remembered by the app.
  application.gateway.state.cancelledLines = {};
  await screen.unmount();
  await renderScreens(screens);
  await advanceClock(2000);
  expect(screen.queryByText(/^Order 700301/)).toBeNull();
  // The decision suppresses the automatic question, but the order's card still opens it.
  await press(/Products missing/);
  await advanceClock(1000);
  expect(screen.getByText(/^Order 700301/)).toBeOnTheScreen();
});

test('a buyer is asked again if another product of the order is missing later', async () => {
  await press('Close');
  await advanceClock(1000);
  await press('Send the rest');
  await advanceClock(1500);
  const order = orders.find(({ id }) => id === '700301')!;
  // One product was missing when the buyer decided, 71111. Now 22311 is missing too, so the
  // earlier decision doesn't cover the order any more.
  const missing = jest.replaceProperty(order, 'missing', ['71111', '22311']);
  await returnHome();
  // Restored before the check, so that a failed expectation can't leave the shared order changed
  // for other tests.
  missing.restore();
  expect(screen.getByText('Something is missing from your order')).toBeOnTheScreen();
});

// Sending the rest cancels the one missing product and leaves a card for the order. Cancelling
// everything covers all three products, and no card remains.
test.each([
  ['Send the rest', { 71111: 1 }, /Order received/],
  ['Cancel the whole order', { 71111: 1, 22311: 1, 72111: 1 }, undefined],
])('a buyer whose order lacks products can decide: %s', async (buttonName, cancelled, card) => {
  await press('Close');
  await advanceClock(1000);
  // After closing the question, the buyer can open it again from the order's card.
  await press('Close');
  await advanceClock(1000);
  expect(screen.queryByText('Something is missing from your order')).toBeNull();
  await press(/Products missing/);
  await advanceClock(1000);
  const button = screen.getByRole('button', { name: buttonName });
  await fireEvent.press(button);
  // Presses the same button twice in a row. The count below shows that a double press sends one
  // cancellation.
  await fireEvent.press(button);
  await advanceClock(1500);
  expect(application.sent.filter(line => line.endsWith('items/cancel'))).toHaveLength(1);
  expect(application.gateway.state.cancelledLines).toEqual({ '700301': cancelled });
  expect(screen.queryByText('Something is missing from your order')).toBeNull();
  // Without an expected card, the pattern covers both states that a card could show, and neither
  // may be found.
  expect(screen.queryAllByRole('button', { name: card ?? /Products missing|received/ })).toHaveLength(
    card ? 1 : 0,
  );
});
