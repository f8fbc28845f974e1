/*
 * Checks that the app starts, and its pages render, from damaged data on the device. Before the
 * tests, a patient signs in and uses the app, and everything stored by then is kept in entries.
 * Each test writes a damaged copy of the entries into the same file, starts the application anew
 * and renders it. Entries themselves stay unchanged, so the cases don't depend on each other's
 * damage.
 */
import { render, screen } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { UserManager } from '@/base/store/singletons/userManager';
import { contentCacheCreators } from '@/base/store/slices/contentCache';
import { persistor, store } from '@/base/store/store';
import { getHPOnboardingData } from '@/features/health/data/healthOnboarding';
import { savePayment } from '@/features/payment/data/openPayments';
import { addToCart } from '@/features/pharmacy/shared/cart';
import { sendRequest } from '@/server/network/sendRequest';
import { startSession } from '@/server/session/start';
import { signIn, startApplication } from '../../../testing/application';
import { settleWithClock, advanceClock } from '../../../testing/clock';
import { files } from '../../../testing/deviceFiles';
import { openRoutes } from '../../../testing/routes';
import { chooseMarket } from '../../../testing/startRun';
import { App } from './App';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

jest.mock('react-native-mmkv', () => require('../../../testing/deviceFiles').storage);

/**
 * Renders the app as a fresh start and returns the function that removes it. The splash flag is
 * reset first, because useSplash skips its preparation while the flag is set.
 */
async function startApp() {
  UserManager.getInstance().setSplashProcessed(false);
  const { unmount } = await render(<App />);
  await advanceClock(4000);
  return unmount;
}

/** Pages that immediately show what is stored on the device. */
const pages = [
  ['EpharmacyLandingPage', { landingPageName: 'deals' }],
  ['Pharmacy'],
  ['Categories'],
  ['Cart'],
  ['Account'],
  ['Explore'],
  [
    'MultiDateCart',
    { multiSlotsData: [{ services: [{ id: 'HC1' }], availableDates: [] }], disableServices: [] },
  ],
  ['HCCart'],
] as const;

/** The crash screen, or the message in place of a single screen. */
const hasCrashed = () => screen.queryByText(/^(Something went wrong|This page couldn’t be shown)$/) !== null;

/** Opens all pages, and returns the names of those that can't be rendered. */
async function findBrokenPages() {
  const broken: string[] = [];
  for (const [name, params] of pages) {
    navigationRef.navigate(name as 'TabBar', params as never);
    await advanceClock(1000);
    if (hasCrashed()) broken.push(name);
  }
  return broken;
}

/** What the device has stored of a patient who signed in and used the app. */
let entries: Record<string, unknown>;

beforeAll(async () => {
  startSession();
  await startApplication();
  chooseMarket();
  await openRoutes('TabBar');
  await signIn('501000000');
  const unmount = await startApp();
  // Adds data that merely opening the pages may not leave behind, so that more kinds of entries
  // can be damaged.
  await settleWithClock(Promise.all([addToCart('21311'), sendRequest(getHPOnboardingData)]));
  // The result is ignored here. The pages are opened so that what they store becomes part of the
  // entries.
  await findBrokenPages();
  await unmount();
  // With an open payment in the store, the damaged starts also cover the reading of payments that
  // have to be resumed.
  savePayment('1', {
    kind: 'visit',
    order: {
      appointment: { resourceType: 'Appointment', id: '1', status: 'booked', participant: [] },
      booking: {},
    },
    paymentOrder: { reference: 'order-1' },
    method: 'card',
    state: 'opened',
    since: Date.now(),
    begunAt: Date.now(),
  });
  store.dispatch(contentCacheCreators.setHomeCMSData({ pageId: 'zeko', xInOne: [{}] }));
  // The persistor writes pending changes later. Without this, the file could lack the latest ones
  // when it's read below.
  await persistor.flush();
  const file = files.get('root')!;
  // Each key of the file holds JSON text. The result has the keys at its top level, which is why
  // depth 1 in damageAt stands for a whole entry.
  entries = Object.fromEntries(file.getAllKeys().map(name => [name, JSON.parse(file.getString(name)!)]));
  // Without a signed-in user, the patient cases would pass without testing what they are for.
  if (!JSON.stringify(entries).includes('Mariam')) throw new Error('Nobody is signed in');
});

const isListOrRecord = (value: unknown): value is object => typeof value === 'object' && value !== null;

type Damage = (value: unknown) => unknown;

/** A copy in which all values at this depth are damaged. */
function damageAt(value: unknown, depth: number, damage: Damage): unknown {
  // Depth counts down to the level to damage. For { a: { b: [1] } }, depth 1 damages { b: [1] }
  // and depth 2 damages [1]. A branch that ends earlier keeps its value.
  if (depth === 0) return damage(value);
  if (!isListOrRecord(value)) return value;
  const members = Object.entries(value).map(([name, member]) => [name, damageAt(member, depth - 1, damage)]);
  return Array.isArray(value) ? members.map(([, member]) => member) : Object.fromEntries(members);
}

/**
 * Each function gets one value at the chosen depth and may return it unchanged. Null counts as
 * neither list nor record, so the last damage turns it into a record as well.
 */
const damages: Record<string, Damage> = {
  'everything is missing': () => null,
  'lists and records are numbers': value => (isListOrRecord(value) ? 7 : value),
  'lists and records are empty': value => (Array.isArray(value) ? [] : isListOrRecord(value) ? {} : value),
  'texts and numbers are records': value => (isListOrRecord(value) ? value : {}),
};

/** A user whose session isn't damaged sees more of the damage than a guest. */
const undamagedEntries = { guest: [], patient: ['userReducer', 'velmocore.getAccessToken'] };

/**
 * Four damages at seven depths for two persons make 56 cases.
 */
const cases = Object.keys(damages).flatMap(name =>
  [1, 2, 3, 4, 5, 6, 7].flatMap(depth =>
    (['guest', 'patient'] as const).map(person => [person, depth, name] as const),
  ),
);

test.each(cases)('the app starts for a %s although at depth %d %s', async (person, depth, name) => {
  const file = files.get('root')!;
  for (const [entry, value] of Object.entries(damageAt(entries, depth, damages[name]!) as object))
    file.set(
      entry,
      JSON.stringify(undamagedEntries[person].includes(entry as never) ? entries[entry] : value),
    );
  await startApplication();
  const unmount = await startApp();
  // The screen has to be read before the app is removed. The expectations come after that, so that
  // a failing case doesn't leave its app mounted for the next one.
  const isBroken = hasCrashed();
  const route = navigationRef.getCurrentRoute()?.name;
  await unmount();
  expect(isBroken).toBe(false);
  expect(['LocaleSelectionScreen', 'OnBoarding', 'LoginScreen', 'home']).toContain(route);
});

test.each([2, 3, 4, 5, 6, 7, 8, 9])(
  'pages can be rendered before any answer arrives, although at depth %d lists are records',
  async depth => {
    // The indexes become names: ['a', 'b'] turns into { 0: 'a', 1: 'b' }. The content is still
    // there, but length and the list methods are gone.
    const toRecord = (value: unknown) => (Array.isArray(value) ? { ...value } : value);
    const file = files.get('root')!;
    // Here damageAt gets the value of each entry and not the whole set, so depth 2 reaches as deep
    // as depth 3 in the test above.
    for (const [entry, value] of Object.entries(entries))
      file.set(entry, JSON.stringify(damageAt(value, depth, toRecord)));
    const { gateway } = await startApplication();
    // While requests hang, no fresh answer can replace the damaged values, so the pages have to
    // render from them.
    gateway.simulatedFailures.push({ path: '/', mode: 'hang', status: 0, times: Infinity, ms: 0 });
    const unmount = await startApp();
    // After a crash at the start there is no point in opening pages, so the start itself is
    // reported as home.
    const broken = hasCrashed() ? ['home'] : await findBrokenPages();
    await unmount();
    expect(broken).toEqual([]);
  },
);
