import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { processValues } from '@/base/store/singletons/processValues';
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

const mockStoredTexts: Record<string, string> = {};
jest.mock('@/platform/storage', () => ({
  plainStorage: {
    get: async (key: string) => mockStoredTexts[key] ?? null,
    set: async (key: string, text: string) => void (mockStoredTexts[key] = text),
  },
}));

type Answer = { status?: number; text: string } | 'none' | 'never';

/** The answers of the flag service, by country. */
const answers: Record<string, Answer> = {};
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
    const country = JSON.parse(options!.body as string).traits[0].trait_value;
    const answer = answers[country]!;
    if (answer === 'none') return Promise.reject(new TypeError('Network request failed'));
    if (answer === 'never')
      return new Promise((_resolve, reject) =>
        options!.signal!.addEventListener('abort', () => reject(new Error('Aborted'))),
      );
    const { status = 200, text } = answer;
    return Promise.resolve({ ok: status < 300, status, text: async () => text } as Response);
  });
});
afterEach(() => {
  jest.restoreAllMocks();
});

test('flag values are parsed as JSON, and a damaged value counts as missing', async () => {
  answers.AE = createAnswer({
    app_common: '{"coachMark":{"en":{"title":"Hi"}}}',
    ae_app_flash: '{damaged',
    ae_app_pom: null,
  });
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
  expect(['ae_app_flash', 'unknown'].map(isFlagEnabled)).toEqual([true, false]);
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
    answers.AE = createAnswer({ app_common: '1' });
    await fetchFlagsFor('u1', 'AE');
    answers.AE = answer;
    const isInTime = fetchFlagsFor('u1', 'AE');
    await jest.advanceTimersByTimeAsync(3000);
    expect(await isInTime).toBe(false);
    expect(flagValue('app_common')).toBe(1);
  },
);

test('after a change of country, a late answer for the previous country is ignored', async () => {
  answers.AE = 'never';
  answers.SA = createAnswer({ app_common: '"SA"' });
  const previousCountry = fetchFlagsFor('u1', 'AE');
  await jest.advanceTimersByTimeAsync(10);
  expect(await fetchFlagsFor('u1', 'SA')).toBe(true);
  expect([await previousCountry, flagValue('app_common')]).toEqual([false, 'SA']);
});

test('the next start uses the flags of the last run, if the country is the same', async () => {
  answers.SA = createAnswer({ app_common: '"kept"' });
  await fetchFlagsFor('u1', 'SA');
  answers.AE = answers.SA = 'none';
  const startAgain = (country: string) => {
    jest.resetModules();
    const { flagService } = require('@/platform/flags') as typeof import('@/platform/flags');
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
  await act(() => fetchFlagsFor('u1', 'AE'));
  expect(screen.getByText('30 days')).toBeOnTheScreen();
});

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
      processValues.countryCode = country;
      const { unmount } = await render(<Feature />);
      expect(screen.getByText(String(isOn))).toBeOnTheScreen();
      await unmount();
    }
  },
);
