import { act, screen } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { signIn, startApplication } from '../../../../../testing/application';
import { homecareScreens } from '../../../../../testing/care';
import { renderScreens } from '../../../../../testing/renderScreens';

jest.mock('@/base/helpers/marketTime', () => ({
  ...jest.requireActual<object>('@/base/helpers/marketTime'),
  isOnMarketTime: () => false,
}));

const says = (text: string | RegExp) => screen.findByText(text, {}, { timeout: 5000 });

async function confirm(services: (string | { id: string; packageId: string })[], isCancelled?: true) {
  const { gateway } = await startApplication();
  const booking = gateway.state.careBookings.HC700005!;
  Object.assign(booking.visits[0]!, {
    services: services.map(service => (typeof service === 'string' ? { id: service } : service)),
  });
  Object.assign(booking, { isCancelled });
  await renderScreens(homecareScreens);
  await signIn('501000007');
  await act(() => navigationRef.navigate('BookingConfirmation', { bookingId: 'HC700005' }));
  await says('Appointments');
}

test('the instructions for several blood tests are shown once, and not for a cancelled booking', async () => {
  await confirm(['HC1', 'HC7']);
  // The phone is in another country.
  await says(/UAE time/);
  expect(await says(/^Don’t eat for eight hours/)).toBeOnTheScreen();

  await screen.unmount();
  await confirm(['HC1', 'HC7'], true);
  await says('Diabetes blood test');
  expect(screen.queryByText(/^Don’t eat/)).toBeNull();
});

test('a booking of ten sessions says that some may have no date yet', async () => {
  await confirm(['HC11']);
  expect(
    await says('This is one of 10 sessions. Please call us to arrange those that have no date yet.'),
  ).toBeOnTheScreen();
});

test('among other services, a booking names the one that takes several sessions', async () => {
  await confirm(['HC1', { id: 'HC4', packageId: 'HC11' }]);
  await says(/^This is one of 10 sessions/);
  expect(screen.getByText('Ten sessions of physiotherapy')).toBeOnTheScreen();
});
