import { screen } from '@testing-library/react-native';
import { startApplication } from '../../../../../testing/application';
import { advanceClock } from '../../../../../testing/clock';
import { press, type } from '../../../../../testing/userActions';
import { renderScreens } from '../../../../../testing/renderScreens';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import type { BarcodeCameraProps } from '@/platform/barcodes/types';
import { ensureGuestToken } from '@/server/session/guestToken';
import { shopWindows } from '../routes';

let mockCamera: BarcodeCameraProps;
let mockIsOn = false;
jest.mock('@/platform/barcodes', () => ({
  hasTorch: false,
  BarcodeCamera(given: BarcodeCameraProps) {
    mockCamera = given;
    jest.requireActual<typeof import('react')>('react').useEffect(() => {
      mockIsOn = true;
      return () => void (mockIsOn = false);
    }, []);
    return null;
  },
}));

const Elsewhere = () => null;
const others = ['TabBar', 'ProductDetails'].map(name => ({ name, component: Elsewhere })) as ScreenEntry[];
const code = '6290000213119';
const unknown = '6291111111111';

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
  await renderScreens([...others, ...shopWindows]);
  await advanceClock(500);
  navigationRef.navigate('VelmoLens');
  await advanceClock(500);
  application.sent.length = 0;
});

/** As a camera does, many times a second. */
async function holdBefore(seen: string, times = 5) {
  for (let time = 0; time < times; time++) {
    if (mockIsOn && mockCamera.isReading) mockCamera.onRead(seen);
    await advanceClock(50);
  }
}
const searches = () => application.sent.filter(line => line.includes('/products')).length;

test('a pack that is held before the camera opens its product once, and the camera goes off', async () => {
  await holdBefore(code);
  await advanceClock(500);
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'ProductDetails',
    params: { item: { sku: '21311' } },
  });
  expect(searches()).toBe(1);
  expect(mockIsOn).toBe(false);
});

test('back from its product, a pack has to leave the picture before it opens that again', async () => {
  await holdBefore(code);
  await advanceClock(500);
  navigationRef.goBack();
  // The camera needs a moment.
  await advanceClock(2500);
  await holdBefore(code, 60);
  expect(navigationRef.getCurrentRoute()?.name).toBe('VelmoLens');
  await advanceClock(2500);
  await holdBefore(code);
  expect(navigationRef.getCurrentRoute()?.name).toBe('ProductDetails');
});

test('who leaves before the answer comes stays where they have gone', async () => {
  application.gateway.troubles.push({ path: '/products', mode: 'late', status: 200, times: 1, ms: 3000 });
  await holdBefore(code);
  navigationRef.goBack();
  await advanceClock(4000);
  expect(searches()).toBe(1);
  expect(navigationRef.getCurrentRoute()?.name).toBe('TabBar');
});

test('an unknown code is said once, and again when it is still there later', async () => {
  await holdBefore(unknown, 10);
  expect(screen.getByText('We can’t find this product')).toBeOnTheScreen();
  expect(searches()).toBe(1);
  await advanceClock(2500);
  await holdBefore(unknown);
  expect(searches()).toBe(2);
});

test('an American code that the camera hasn’t found is searched for as it is typed', async () => {
  const american = '036000291452';
  const fetched = jest.spyOn(globalThis, 'fetch');
  await holdBefore(american);
  mockCamera.onMissing();
  await advanceClock(500);
  await type('Barcode number', american);
  await press('Find the product');
  await advanceClock(500);
  const searched = fetched.mock.calls.flatMap(
    ([address]) => /barCode(?::|%3A)(\d+)/.exec(String(address))?.[1] ?? [],
  );
  expect(searched).toEqual([`0${american}`, american]);
});

test('without a camera one types the number, and hears under it what is wrong with it', async () => {
  mockCamera.onMissing();
  await advanceClock(500);
  await type('Barcode number', '62900');
  await press('Find the product');
  expect(screen.getByText('This number doesn’t look right')).toBeOnTheScreen();
  expect(searches()).toBe(0);
  await type('Barcode number', code);
  await press('Find the product');
  await advanceClock(500);
  expect(navigationRef.getCurrentRoute()?.name).toBe('ProductDetails');
});
