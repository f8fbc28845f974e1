/*
 * Drives the flag helpers through the real flag service, with only `fetch` and the storage
 * replaced. A test puts an answer into `answers` under a country code, calls `fetchFlagsFor`, and
 * then reads the result through `flagValue`, the filled switches or a rendered component. The fake
 * `fetch` picks the answer by the country in the request. Nothing here empties `answers`, the
 * stored texts or the fetched flags between tests, so a test that fetches has to set its answer
 * first.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { processValues } from '@/base/store/singletons/processValues';
import { flags as gatewayFlags } from '../../../gateway/seed/flags';
import {
  fetchFlagsFor,
  FLAG_KEYS,
  FLAGSMITH_FLAGS,
  flagValue,
  getEndConfigObj,
  isFlagEnabled,
  useEndFlagObject,
  useKSAFeatureFlagHook,
} from './flags';
import { App_Common_Configs, AppDefaultConfigFlags, fillAppCommonConfigs } from './flagsAppCommon';

/**
 * Jest lifts `jest.mock` above the declarations, and its factory may refer to outer variables only
 * if their names start with `mock`.
 */
const mockStoredTexts: Record<string, string> = {};
jest.mock('@/platform/storage', () => ({
  plainStorage: {
    get: async (key: string) => mockStoredTexts[key] ?? null,
    set: async (key: string, text: string) => void (mockStoredTexts[key] = text),
  },
}));

/**
 * 'none' rejects at once like a lost connection, while 'never' stays pending until the request is
 * aborted.
 */
type Answer = { status?: number; text: string } | 'none' | 'never';

/** The answers of the flag service, by country. */
const answers: Record<string, Answer> = {};
/**
 * Values are passed on unparsed, because `flagValue` does the parsing: a flag with JSON has to be
 * given as text here.
 */
const createAnswer = (values: Record<string, unknown>, enabled = true): Answer => ({
  text: JSON.stringify({
    traits: [],
    flags: Object.entries(values).map(([name, value], id) => ({
      enabled,
      feature_state_value: value,
      feature: { id, name },
    })),
  }),
});

beforeEach(() => {
  jest.spyOn(console, 'log').mockImplementation(() => {});
  jest.spyOn(globalThis, 'fetch').mockImplementation((_, options) => {
    // The country has to be the first trait in the request's body; with another order, no answer
    // would be found.
    const country = JSON.parse(options!.body as string).traits[0].trait_value;
    const answer = answers[country]!;
    if (answer === 'none') return Promise.reject(new TypeError('Network request failed'));
    // Only the request's abort signal ends this promise, as with a real request that hangs.
    if (answer === 'never')
      return new Promise((_resolve, reject) =>
        options!.signal!.addEventListener('abort', () => reject(new Error('Aborted'))),
      );
    const { status = 200, text } = answer;
    return Promise.resolve({ ok: status < 300, status, text: async () => text } as Response);
  });
});
afterEach(() => {
  // Puts back the real `console.log` and `fetch`, which is why `beforeEach` replaces them for each
  // test.
  jest.restoreAllMocks();
});

test('flag values are parsed as JSON, and a damaged value counts as missing', async () => {
  answers.AE = createAnswer({
    app_common: '{"coachMark":{"en":{"title":"Hi"}}}',
    ae_app_flash: '{damaged',
    ae_app_pom: null,
  });
  // A damaged value doesn't make the fetch fail, because values are parsed only when they are
  // read.
  expect(await fetchFlagsFor('u1', 'AE')).toBe(true);
  expect(['app_common', 'ae_app_flash', 'ae_app_pom', 'unknown'].map(flagValue)).toEqual([
    { coachMark: { en: { title: 'Hi' } } },
    undefined,
    undefined,
    undefined,
  ]);
  // The function has to return the same object each time, or effects that depend on the value would run at each
  // rendering.
  expect(flagValue('app_common')).toBe(flagValue('app_common'));
  // The switch is separate from the value: a flag with a damaged value is still enabled, and one
  // without a record is not.
  expect(['ae_app_flash', 'unknown'].map(isFlagEnabled)).toEqual([true, false]);
});

/**
 * Encodes the value once more, so the text 'false' arrives as "false" in quotes. Parsing gives the
 * text again, and only the boolean example then turns it into a switch.
 */
const readFlag = async (name: string, value: unknown) => {
  answers.AE = createAnswer({ [name]: JSON.stringify(value) });
  await fetchFlagsFor('u1', 'AE');
  return flagValue(name);
};

// A list entry that is removed leaves no gap: 'Pharmacy' is no record, so one unit of two remains.
// Members without an example, such as `ofAnotherTeam`, keep even mixed types.
test.each<[string, unknown, unknown]>([
  ['show_cart_filler_item_title', 'false', false],
  ['hc_app_homecare', { homecare_enabled: 'off' }, {}],
  ['hc_app_homecare', ['homecare_enabled'], undefined],
  ['ae_app_pom', { pom_enabled: 1 }, { pom_enabled: true }],
  ['ae_native_config', { products_per_page: '30', noon_apple_pay: 'true' }, { products_per_page: 30 }],
  ['app_common_feature', { dc: { callCenterNumber: 800123 } }, { dc: { callCenterNumber: '800123' } }],
  [
    'app_common',
    {
      navigation_component: [{ title: { en: 'Doctors' }, order: '2', newPage: 'false' }, 'Pharmacy'],
      search_placeholder: { en: { baseText: 'Find', animatedWords: 'doctors' } },
      hidden_account_rows: '[{"key":"A"}]',
      payment_service_v2: null,
      ofAnotherTeam: { count: 3, isNew: true, names: ['a', 1] },
    },
    {
      navigation_component: [{ order: 2, newPage: false }],
      search_placeholder: { en: { baseText: 'Find' } },
      hidden_account_rows: [{ key: 'A' }],
      ofAnotherTeam: { count: 3, isNew: true, names: ['a', 1] },
    },
  ],
  [
    'cart_filler_position',
    { topCartFiller: [{ title: 'Offers', fallBack: { title: { en: 'More', ar: [] } } }], other: 'none' },
    { topCartFiller: [{ title: { en: 'Offers', ar: 'Offers' }, fallBack: { title: { en: 'More' } } }] },
  ],
])('parts of %s with a wrong type are converted or removed: %j', async (name, value, expected) =>
  expect(await readFlag(name, value)).toEqual(expected),
);

test('flags without mistakes stay as they are', async () => {
  // A seed value whose type differs from its example in `flagExamples` would lose that part and
  // fail here, so both have to change together.
  for (const [name, { value }] of Object.entries(gatewayFlags()))
    expect(await readFlag(name, value)).toEqual(value);
  // The business units may also have names.
  const units = { navigation_component: { doctors: { title: 'Doctors', order: 1 } } };
  expect(await readFlag('app_common', units)).toEqual(units);
  // Rows may contain their products. A substitute row is shown only with several products.
  const rows = {
    topCartFiller: [{ data: [{ sku: '1', inStock: true }] }, { fallBack: { id: '2', isFallback: true } }],
  };
  expect(await readFlag('cart_filler_position', rows)).toEqual(rows);
});

test('the default switches apply to sections that the flag doesn’t name, and links always open', async () => {
  // `app_common` is split off because it is the only section that is merged with a default; the
  // others are replaced whole.
  const { app_common, ...otherSections } = AppDefaultConfigFlags.AE!;
  const readSwitches = async (value: unknown) => {
    await readFlag('app_common_feature', value);
    // Reads the flags that are present at this moment, so the fetch has to be complete.
    fillAppCommonConfigs();
    return App_Common_Configs.APP_CONFIG_FLAGS;
  };
  const dc = { callCenterNumber: '800123' };
  expect(await readSwitches({ dc })).toEqual({ app_common, ...otherSections, dc });
  const { enabledModules } = app_common;
  // Of the default `app_common`, only `enabledModules` survives once the flag names that section,
  // and an empty `ae` removes the default `pharmacyHome`.
  expect(await readSwitches({ app_common: { isWishlistEnabled: true }, ae: {} })).toEqual({
    ...otherSections,
    app_common: { enabledModules, isWishlistEnabled: true },
    ae: {},
  });
});

test.each<[string, Answer]>([
  ['is unreachable', 'none'],
  ['fails', { status: 500, text: '{"detail":"no"}' }],
  ['is hidden behind the sign-in page of a public network', { text: '<html>Welcome</html>' }],
  ['answers something else', { text: '{"flags":"soon"}' }],
  ['hangs', 'never'],
])(
  'if the flag service %s, the old flags stay, and the caller waits at most three seconds',
  async (_, answer) => {
    answers.AE = createAnswer({ cart_promotion_title: '1' });
    await fetchFlagsFor('u1', 'AE');
    answers.AE = answer;
    // Not awaited yet, because the clock has to advance while the call is pending.
    const isInTime = fetchFlagsFor('u1', 'AE');
    await jest.advanceTimersByTimeAsync(3000);
    expect(await isInTime).toBe(false);
    // The old value is the number 1: the text '1' was parsed, and this flag has no example that
    // would demand another type.
    expect(flagValue('cart_promotion_title')).toBe(1);
  },
);

test('after a change of country, a late answer for the previous country is ignored', async () => {
  answers.AE = 'never';
  answers.SA = createAnswer({ cart_promotion_title: '"SA"' });
  const previousCountry = fetchFlagsFor('u1', 'AE');
  // Lets the first request get under way before the second one replaces it.
  await jest.advanceTimersByTimeAsync(10);
  expect(await fetchFlagsFor('u1', 'SA')).toBe(true);
  expect([await previousCountry, flagValue('cart_promotion_title')]).toEqual([false, 'SA']);
});

test('the next start uses the flags of the last run, if the country is the same', async () => {
  answers.SA = createAnswer({ app_common: '"kept"' });
  await fetchFlagsFor('u1', 'SA');
  // With both countries unreachable, a value can only come from the storage.
  answers.AE = answers.SA = 'none';
  const startAgain = (country: string) => {
    // Loads the service afresh without its flags in memory, whereas `mockStoredTexts` belongs to
    // the test and survives like a phone's storage.
    jest.resetModules();
    const { flagService } = require('@/platform/flags') as typeof import('@/platform/flags');
    // Unlike `fetchFlagsFor`, the service itself rejects. The record holds the unparsed text,
    // hence the inner quotes in the expected value.
    return flagService.fetchFor('u1', country).catch(() => flagService.record('app_common')?.value);
  };
  expect([await startAgain('SA'), await startAgain('AE')]).toEqual(['"kept"', undefined]);
});

test('a component shows a new flag value as soon as it changes', async () => {
  const keys = [FLAG_KEYS.CONFIG, 'chartDuration'];
  const Days = () => (
    <Text>{useEndFlagObject({ flag: FLAGSMITH_FLAGS.HOME_CARE_APP_HEALTH_PROFILE, keys }) ?? 365} days</Text>
  );
  await render(<Days />);
  expect(screen.getByText('365 days')).toBeOnTheScreen();
  answers.AE = createAnswer({ home_care_app_health_profile: '{"config":{"chartDuration":30}}' });
  // `act` applies the rendering that the service's subscription triggers before the text is
  // checked.
  await act(() => fetchFlagsFor('u1', 'AE'));
  expect(screen.getByText('30 days')).toBeOnTheScreen();
});

// A 0 at the end counts as a value, and inherited members such as `constructor` count as missing.
// Without keys, the object itself is the result.
test.each([
  [['a', 'b'], { a: { b: 0 } }, 0],
  [['a', 'b'], { a: null }, undefined],
  [['a', 'b', 'c'], { a: 'text' }, undefined],
  [['constructor'], {}, undefined],
  [['a'], undefined, undefined],
  [[], { a: 1 }, { a: 1 }],
])('the keys %j lead in %j to %j', (keys, object, end) =>
  expect(getEndConfigObj({ keys, object })).toEqual(end),
);

// The flag's value, a feature, and whether the feature is enabled in the Emirates and in Saudi Arabia.
test.each([
  [null, 'x', true, false],
  ['not JSON', 'x', true, false],
  ['{"x":true}', 'x', true, true],
  ['{"x":true}', 'y', false, false],
])(
  'with the market flag %s, the feature %s is enabled: %s in the Emirates, %s in Saudi Arabia',
  async (value, feature, inAE, inSA) => {
    answers.AE = createAnswer({ dc_ksa_feature_flag: value });
    await fetchFlagsFor('u1', 'AE');
    const Feature = () => <Text>{String(useKSAFeatureFlagHook(feature).enable)}</Text>;
    for (const [country, isOn] of Object.entries({ AE: inAE, SA: inSA })) {
      // Has to be set before rendering, because the hook reads the country without subscribing to
      // it. It matters only in the first two cases, where the flag has no readable value.
      processValues.countryCode = country;
      const { unmount } = await render(<Feature />);
      expect(screen.getByText(String(isOn))).toBeOnTheScreen();
      await unmount();
    }
  },
);
