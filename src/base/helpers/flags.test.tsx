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

const mockKept: Record<string, string> = {};
jest.mock('@/platform/storage', () => ({
  plainStorage: {
    get: async (key: string) => mockKept[key] ?? null,
    set: async (key: string, text: string) => void (mockKept[key] = text),
  },
}));

type Answer = { status?: number; text: string } | 'none' | 'never';

/** The flag service, as the client sees it, with the flags of each country. */
const answers: Record<string, Answer> = {};
const flags = (values: Record<string, unknown>, enabled = true): Answer => ({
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

test('values are read as JSON, and a damaged one counts as none', async () => {
  answers.AE = flags({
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
  // The same record each time, or whatever depends on it would run again at every drawing.
  expect(flagValue('app_common')).toBe(flagValue('app_common'));
  expect(['ae_app_flash', 'unknown'].map(isFlagEnabled)).toEqual([true, false]);
});

test.each<[string, Answer]>([
  ['is unreachable', 'none'],
  ['fails', { status: 500, text: '{"detail":"no"}' }],
  ['is hidden behind the sign-in page of a public network', { text: '<html>Welcome</html>' }],
  ['answers something else', { text: '{"flags":"soon"}' }],
  ['hangs', 'never'],
])('while the service %s the flags stay, and nobody waits longer than three seconds', async (_, answer) => {
  answers.AE = flags({ app_common: '1' });
  await fetchFlagsFor('u1', 'AE');
  answers.AE = answer;
  const inTime = fetchFlagsFor('u1', 'AE');
  await jest.advanceTimersByTimeAsync(3000);
  expect(await inTime).toBe(false);
  expect(flagValue('app_common')).toBe(1);
});

test('after a change of country the flags of the former one never come in late', async () => {
  answers.AE = 'never';
  answers.SA = flags({ app_common: '"SA"' });
  const former = fetchFlagsFor('u1', 'AE');
  await jest.advanceTimersByTimeAsync(10);
  expect(await fetchFlagsFor('u1', 'SA')).toBe(true);
  expect([await former, flagValue('app_common')]).toEqual([false, 'SA']);
});

test('the next start has the flags of the last run, when it is in the same country', async () => {
  answers.SA = flags({ app_common: '"kept"' });
  await fetchFlagsFor('u1', 'SA');
  answers.AE = answers.SA = 'none';
  const next = (country: string) => {
    jest.resetModules();
    const { flagService } = require('@/platform/flags') as typeof import('@/platform/flags');
    return flagService.fetchFor('u1', country).catch(() => flagService.record('app_common')?.value);
  };
  expect([await next('SA'), await next('AE')]).toEqual(['"kept"', undefined]);
});

test('components follow a flag as it changes', async () => {
  const keys = [FLAG_KEYS.CONFIG, 'chartDuration'];
  const Days = () => (
    <Text>{useEndFlagObject({ flag: FLAGSMITH_FLAGS.HOME_CARE_APP_HEALTH_PROFILE, keys }) ?? 365} days</Text>
  );
  await render(<Days />);
  expect(screen.getByText('365 days')).toBeOnTheScreen();
  answers.AE = flags({ home_care_app_health_profile: '{"config":{"chartDuration":30}}' });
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

// The flag's value, the feature asked for, and whether it is on in the UAE and in Saudi Arabia.
test.each([
  [null, 'x', true, false],
  ['not JSON', 'x', true, false],
  ['{"x":true}', 'x', true, true],
  ['{"x":true}', 'y', false, false],
])('with the market flag %s the feature %s is on: %s, %s', async (value, feature, inAE, inSA) => {
  answers.AE = flags({ dc_ksa_feature_flag: value });
  await fetchFlagsFor('u1', 'AE');
  const Feature = () => <Text>{String(useKSAFeatureFlagHook(feature).enable)}</Text>;
  for (const [country, isOn] of Object.entries({ AE: inAE, SA: inSA })) {
    processValues.countryCode = country;
    const { unmount } = await render(<Feature />);
    expect(screen.getByText(String(isOn))).toBeOnTheScreen();
    await unmount();
  }
});
