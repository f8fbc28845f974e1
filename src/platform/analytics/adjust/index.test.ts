type Service = typeof import('../attribution').attribution;

/** The calls that reach Adjust's native code, with their main argument. */
let calls: [string, unknown][];
let isPackageLoaded: boolean;
const resolvedLinks: Record<string, string | null> = {
  'https://go.example/a1': 'pellio://core/settings',
  'https://go.example/a2': null,
  'https://go.example/orders': 'https://go.example/orders',
};

/** Opens the app on a phone, with Adjust's real package. */
function openApp({ hasKey = true, hasNativeCode = true } = {}): Service {
  jest.resetModules();
  calls = [];
  isPackageLoaded = false;
  jest.doMock('react-native-adjust', () => {
    isPackageLoaded = true;
    return jest.requireActual('react-native-adjust');
  });
  const record = (name: string) => (argument: unknown) => void calls.push([name, argument]);
  const native = {
    initSdk: record('initSdk'),
    trackThirdPartySharing: record('trackThirdPartySharing'),
    trackEvent: record('trackEvent'),
    setPushToken: record('setPushToken'),
    processDeeplink: record('processDeeplink'),
    processAndResolveDeeplink: ({ deeplink }: { deeplink: string }, done: (link: string | null) => void) =>
      done(resolvedLinks[deeplink]!),
  };
  const nativeModules = { Adjust: native, AdjustEventEmitter: { addListener() {}, removeListeners() {} } };
  const installedModules = hasNativeCode
    ? nativeModules
    : { Adjust: undefined, AdjustEventEmitter: undefined };
  Object.assign(require('react-native').NativeModules, installedModules);
  if (hasKey) require('../../settings').settings.attribution = { key: 'app123', environment: 'sandbox' };
  require('../fixedNames').fixedNames({ PAGE: 'product details' });
  return require('../attribution').attribution;
}

const event = (token: string) => ({
  token,
  callbackParameters: { screen_name: 'product details', DoctorName: 'Amal' },
  partnerParameters: { screen_name: 'product details' },
  revenue: { amount: 45, currency: 'AED' },
});
const settle = () => jest.advanceTimersByTimeAsync(0);

test('Adjust gets no id of the phone, shares nothing, and learns only what may leave the device', async () => {
  const attribution = openApp();
  attribution.start();
  attribution.start();
  attribution.trackEvent(event('abc123'));
  attribution.trackEvent(event('FIRST_ORDER'));
  attribution.setPushToken('push');
  attribution.processDeeplink('https://go.example/orders/7?adjust_t=x1&mobile=5');
  await settle();
  expect(calls).toEqual([
    // Adjust only sends this before the first report if it comes before the start.
    ['trackThirdPartySharing', expect.objectContaining({ isEnabled: false })],
    [
      'initSdk',
      expect.objectContaining({
        appToken: 'app123',
        environment: 'sandbox',
        isDeviceIdsReadingEnabled: false,
      }),
    ],
    [
      'trackEvent',
      expect.objectContaining({
        eventToken: 'abc123',
        callbackParameters: ['screen_name', 'product details'],
        partnerParameters: [],
        revenue: null,
      }),
    ],
    ['processDeeplink', expect.objectContaining({ deeplink: 'https://go.example?adjust_t=x1' })],
  ]);
});

test('a short link that opens the app waits for the start, and is whole if Adjust doesn’t know it', async () => {
  const attribution = openApp();
  attribution.start();
  expect(await attribution.resolveDeepLink('https://go.example/a1?mobile=5')).toBe('pellio://core/settings');
  expect(await attribution.resolveDeepLink('https://go.example/a2')).toBe('');
  // Adjust returns what it was given, which lacks the number of the order.
  expect(await attribution.resolveDeepLink('https://go.example/orders?id=7')).toBe('');
});

test.each([
  ['a key', { hasKey: false }],
  ['Adjust’s native code', { hasNativeCode: false }],
])('a build without %s reports nothing, and knows no short links', async (_, options) => {
  const attribution = openApp(options);
  attribution.start();
  attribution.trackEvent(event('abc123'));
  expect(await attribution.resolveDeepLink('https://go.example/a1')).toBe('');
  await settle();
  expect(calls).toEqual([]);
  // On a phone, the package closes the app if its native code is missing.
  expect(isPackageLoaded).toBe(false);
});

test('before the start, nothing leaves the phone', async () => {
  const attribution = openApp();
  attribution.trackEvent(event('abc123'));
  attribution.processDeeplink('pellio://?adj_t=x1');
  expect(await attribution.resolveDeepLink('https://go.example/a1')).toBe('');
  await settle();
  expect(calls).toEqual([]);
});
