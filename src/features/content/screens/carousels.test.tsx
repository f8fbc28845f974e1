import { screen } from '@testing-library/react-native';
import { ensureGuestToken } from '@/server/session/guestToken';
import { startApplication } from '../../../../testing/application';
import { renderScreens } from '../../../../testing/renderScreens';
import { landingPage } from '../routes';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

const waitOptions = { timeout: 8000 };
let application: Awaited<ReturnType<typeof startApplication>>;

async function openPage(...failingPaths: string[]) {
  for (const path of failingPaths)
    application.gateway.simulatedFailures.push({ path, mode: 'fail', status: 500, times: 9, ms: 0 });
  await renderScreens([{ ...landingPage, initialParams: { lp: 'check-ups' } }] as never);
  await screen.findByRole('header', { name: 'We come to you' }, waitOptions);
}

beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
});

test('a page shows health packages and care at home with today’s prices', async () => {
  await openPage();
  expect(await screen.findByLabelText(/^AED.899 instead of/, {}, waitOptions)).toBeOnTheScreen();
  expect(screen.getByText('Full body check')).toBeOnTheScreen();
  expect(screen.getByText('Vitamin drip')).toBeOnTheScreen();
  expect(screen.getAllByText('Prescription needed')[0]).toBeOnTheScreen();
  expect(screen.getByLabelText(/^AED.120 instead of/)).toBeOnTheScreen();
});

test('if prices can’t be read, health packages are hidden, and services at home appear without a price', async () => {
  await openPage('packages/prices', 'v1/prices');
  expect(screen.getByText('Vitamin drip')).toBeOnTheScreen();
  expect(screen.queryByText('Full body check')).toBeNull();
  expect(screen.queryByLabelText(/^AED/)).toBeNull();
});
