import { screen } from '@testing-library/react-native';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import type { BarcodeCameraProps } from '@/platform/barcodes/types';
import { ensureGuestToken } from '@/server/session/guestToken';
import { getBarCode } from '../../../../../gateway/pharmacy/records';
import { getProductBySku } from '../../../../../gateway/seed/pharmacy/catalogue';
import { startApplication } from '../../../../../testing/application';
import { advanceClock } from '../../../../../testing/clock';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press, type } from '../../../../../testing/userActions';
import { shopWindows } from '../routes';

let mockCamera: BarcodeCameraProps;
let mockIsOn = false;
jest.mock('@/platform/barcodes', () => ({
  hasTorch: false,
  BarcodeCamera(props: BarcodeCameraProps) {
    mockCamera = props;
    jest.requireActual<typeof import('react')>('react').useEffect(() => {
      mockIsOn = true;
      return () => void (mockIsOn = false);
    }, []);
    return null;
  },
}));

const OtherScreen = () => null;
const otherScreens = ['TabBar', 'ProductDetails'].map(name => ({
  name,
  component: OtherScreen,
})) as ScreenEntry[];
const code = '6290000213119';
const unknownCode = '6291111111111';

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
  await renderScreens([...otherScreens, ...shopWindows]);
  await advanceClock(500);
  navigationRef.navigate('VelmoLens');
  await advanceClock(500);
  application.sent.length = 0;
});

/** Reports all codes in the picture many times a second, as a camera does. */
async function scan(scannedCodes: string | string[], times = 5) {
  for (let time = 0; time < times; time++) {
    for (const scannedCode of [scannedCodes].flat())
      if (mockIsOn && mockCamera.isReading) mockCamera.onRead(scannedCode);
    await advanceClock(50);
  }
}
const countSearches = () => application.sent.filter(line => line.includes('/products')).length;

test('a scanned pack opens its product once, and the camera is switched off', async () => {
  await scan(code);
  await advanceClock(500);
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'ProductDetails',
    params: { item: { sku: '21311' } },
  });
  expect(countSearches()).toBe(1);
  expect(mockIsOn).toBe(false);
});

test('after returning from a product, its pack has to leave the picture before the product opens again', async () => {
  await scan(code);
  await advanceClock(500);
  navigationRef.goBack();
  // The camera needs a moment to start.
  await advanceClock(2500);
  await scan(code, 60);
  expect(navigationRef.getCurrentRoute()?.name).toBe('VelmoLens');
  await advanceClock(2500);
  await scan(code);
  expect(navigationRef.getCurrentRoute()?.name).toBe('ProductDetails');
});

test('two packs that stay in the picture open once each', async () => {
  const packs = [code, getBarCode(getProductBySku('21312')!)];
  for (const name of ['ProductDetails', 'ProductDetails', 'VelmoLens']) {
    await scan(packs, 60);
    expect(navigationRef.getCurrentRoute()?.name).toBe(name);
    if (name === 'ProductDetails') navigationRef.goBack();
    // The camera needs a moment to start.
    await advanceClock(1000);
  }
});

test("a user who leaves before the answer arrives isn't taken to the product", async () => {
  application.gateway.simulatedFailures.push({
    path: '/products',
    mode: 'late',
    status: 200,
    times: 1,
    ms: 3000,
  });
  await scan(code);
  navigationRef.goBack();
  await advanceClock(4000);
  expect(countSearches()).toBe(1);
  expect(navigationRef.getCurrentRoute()?.name).toBe('TabBar');
});

test('an unknown code is searched for once, and again if it is still there later', async () => {
  await scan(unknownCode, 10);
  expect(screen.getByText('We can’t find this product')).toBeOnTheScreen();
  expect(countSearches()).toBe(1);
  await advanceClock(2500);
  await scan(unknownCode);
  expect(countSearches()).toBe(2);
});

test('a medicine is found by its square code, beside the code of its factory', async () => {
  await scan(['PK-2201', `010${code}17270131`]);
  await advanceClock(500);
  expect(navigationRef.getCurrentRoute()).toMatchObject({ params: { item: { sku: '21311' } } });
  expect(countSearches()).toBe(1);
});

test('several unknown codes in the picture are searched for once each', async () => {
  await scan([unknownCode, `010${unknownCode}`, '6292222222222'], 20);
  expect(countSearches()).toBe(2);
});

test('American codes are searched for with a leading zero and without it, whether they are scanned or typed', async () => {
  const americanCode = '036000291452';
  const fetchSpy = jest.spyOn(globalThis, 'fetch');
  await scan(americanCode);
  mockCamera.onMissing();
  await advanceClock(500);
  await type('Barcode number', americanCode);
  await press('Find the product');
  await advanceClock(500);
  const searchedCodes = fetchSpy.mock.calls.flatMap(
    ([address]) => /barCode(?::|%3A)(\d+)/.exec(String(address))?.[1] ?? [],
  );
  expect(searchedCodes).toEqual([`0${americanCode}`, americanCode, `0${americanCode}`, americanCode]);
});

test('a user without a camera types the code, and sees an error below the field if it is invalid', async () => {
  mockCamera.onMissing();
  await advanceClock(500);
  await type('Barcode number', '62900');
  await press('Find the product');
  expect(screen.getByText('This number doesn’t look right')).toBeOnTheScreen();
  expect(countSearches()).toBe(0);
  await type('Barcode number', code);
  await press('Find the product');
  await advanceClock(500);
  expect(navigationRef.getCurrentRoute()?.name).toBe('ProductDetails');
});
