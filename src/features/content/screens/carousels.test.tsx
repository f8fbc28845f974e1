import { screen } from '@testing-library/react-native';
import { startApplication } from '../../../../testing/application';
import { renderScreens } from '../../../../testing/renderScreens';
import { ensureGuestToken } from '@/server/session/guestToken';
import { landingPage } from '../routes';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

const patience = { timeout: 8000 };
let application: Awaited<ReturnType<typeof startApplication>>;

async function openPage(...troubles: string[]) {
  for (const path of troubles)
    application.gateway.simulatedFailures.push({ path, mode: 'fail', status: 500, times: 9, ms: 0 });
  await renderScreens([{ ...landingPage, initialParams: { lp: 'check-ups' } }] as never);
  await screen.findByRole('header', { name: 'We come to you' }, patience);
}

beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
});

test('a page shows health packages and care at home with today’s prices', async () => {
  await openPage();
  expect(await screen.findByLabelText(/^AED.899 instead of/, {}, patience)).toBeOnTheScreen();
  expect(screen.getByText('Full body check')).toBeOnTheScreen();
  expect(screen.getByText('Vitamin drip')).toBeOnTheScreen();
  expect(screen.getAllByText('Prescription needed')[0]).toBeOnTheScreen();
  expect(screen.getByLabelText(/^AED.120 instead of/)).toBeOnTheScreen();
});

test('without prices there are no health packages, and care at home stands without them', async () => {
  await openPage('packages/prices', 'v1/prices');
  expect(screen.getByText('Vitamin drip')).toBeOnTheScreen();
  expect(screen.queryByText('Full body check')).toBeNull();
  expect(screen.queryByLabelText(/^AED/)).toBeNull();
});
