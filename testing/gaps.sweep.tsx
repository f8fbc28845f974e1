import { act, render, screen } from '@testing-library/react-native';
import { writeFileSync } from 'node:fs';
import { Provider } from 'react-redux';
import { screenParams } from '../e2e/screenParams';
import { signIn, startApplication } from './application';
import { advanceClock } from './clock';
import { CrashBoundary } from '@/app/container/fallbacks/CrashBoundary';
import { screenStates } from '@/app/container/fallbacks/screenStates';
import { initializeApp } from '@/app/start/initializeApp';
import { screens } from '@/app/start/routes';
import { AppProviders } from '@/app/start/AppProviders';
import { tabs } from '@/app/start/tabs';
import { NavigationContainer } from '@/base/navigation/container';
import { createStack, type ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { ScreenStates } from '@/base/navigation/lazyComponent';
import { store } from '@/base/store/handle';
import { userPreferencesCreators as set } from '@/base/store/slices/userPreferences';
import { clearCache } from '@/server/network/memoryCache';
import { answersRead, damageOf, ENDLESS, readsOf, type Gap, type Way } from './gaps';

/**
 * Opens every page with answers that have gaps: each field that a page reads is once null and once missing. Says what a
 * person would see then. `npm run gaps` runs it.
 */
jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);
jest.mock('@/platform/documentViews', () => ({
  PdfView: () => null,
  PageView: () => null,
  showsPdf: true,
}));
jest.mock('@/platform/payments/PageView', () => ({ PageView: () => null }));
jest.mock('@/platform/restart', () => ({
  ...jest.requireActual('@/platform/restart'),
  restartApplication: () => {},
}));
jest.mock('@/base/helpers/json', () => require('./gaps').watchedJSON());
jest.mock('@/base/helpers/withoutNulls', () => require('./gaps').watchedNulls());

const { PART = '0', PARTS = '1', ONLY, REPORT } = process.env;

/** What nobody is ever to read, and the pages that stand in for others. */
const faults = {
  crash: /^Something went wrong$|page couldn’t be shown/m,
  nonsense: /\b(undefined|NaN|null|Invalid Date)\b|\[object Object\]/,
  refused: /We couldn’t load this/,
  waits: /^Loading/m,
};
interface Drawn {
  type: string;
  props: Record<string, unknown>;
  children: (Drawn | string)[] | null;
}
const textIn = (node: Drawn | string | null): string =>
  typeof node === 'string' || !node
    ? (node ?? '')
    : [node.props.accessibilityLabel, ...(node.children ?? []).map(textIn)]
        .filter(Boolean)
        .join(node.type === 'Text' ? '' : '\n');

function said() {
  const all = screen.toJSON() as Drawn | Drawn[] | null;
  return [all].flat().map(textIn).join('\n');
}

const Nothing = () => null;
const all = new Map(
  [...screens, ...tabs.flatMap(tab => tab.screens)]
    .filter(({ name }) => !['Splash', 'TabBar'].includes(name))
    .map(entry => [entry.name, entry]),
);
const Root = createStack([{ name: 'TabBar', component: Nothing } as ScreenEntry, ...all.values()]);

let leave: (() => unknown) | undefined;
async function draw() {
  await leave?.();
  const { unmount } = await render(
    <Provider store={store as never}>
      <AppProviders>
        <CrashBoundary>
          <ScreenStates value={screenStates}>
            <NavigationContainer ref={navigationRef as never}>
              <Root />
            </NavigationContainer>
          </ScreenStates>
        </CrashBoundary>
      </AppProviders>
    </Provider>,
  );
  leave = unmount;
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
}

type Snapshot = ReturnType<typeof store.getState>;

/** Opens the page, and says what is wrong with it. */
async function look(name: string, way: Way, gaps: readonly Gap[], state: Snapshot) {
  clearCache();
  store.dispatch({ type: 'STATE_RESTORED', state });
  answersRead(way, gaps);
  await act(() => navigationRef.navigate(name as 'TabBar', screenParams[name] as never));
  await advanceClock(1500);
  await advanceClock(2500);
  const text = said();
  const found = Object.entries(faults).flatMap(([fault, words]) => {
    const line = text.split('\n').find(one => words.test(one));
    return line ? [`${fault}: ${line.slice(0, 80)}`] : [];
  });
  if (!text.trim()) found.push('blank');
  if (readsOf().asked > ENDLESS) found.push('asks without end');
  if (!navigationRef.isReady()) await draw();
  else await act(() => navigationRef.resetRoot({ index: 0, routes: [{ name: 'TabBar' }] }));
  return found;
}

test('every page is drawn though its answers have gaps', async () => {
  jest.spyOn(console, 'error').mockReturnValue();
  const { gateway } = await startApplication();
  store.dispatch(set.setReduxCountryCode('SA'));
  store.dispatch(set.setReduxLanguageCode('en'));
  await initializeApp();
  globalThis.fetch = damageOf(globalThis.fetch);
  await draw();
  // The state is put back for each page, and its tokens have to be good then.
  Object.assign(gateway.tokenSeconds, { access: 1e8, refresh: 1e8 });
  await signIn('551000000', '+966');
  const { state } = gateway;
  const { id, patientId } = Object.values(state.accounts).find(({ mobile }) => mobile === '+966-551000000')!;
  state.carts.c1 = { id: 'c1', owner: `SA ${id}`, lines: { 14411: 1, 21331: 2 } };
  const start = new Date(Date.now() - 86_400_000).toISOString();
  state.weightVisits['1'] = { patientId, start, end: start, skus: ['14411'] };
  await advanceClock(3000);
  const begin = store.getState();

  const report: string[] = [];
  let fields = 0;
  const names = [...all.keys()].filter((name, place) =>
    ONLY ? ONLY.split(',').includes(name) : place % Number(PARTS) === Number(PART),
  );
  for (const name of names) {
    const usual = await look(name, 'none', [], begin);
    const known = new Set(usual.map(fault => fault.split(':')[0]));
    const { gaps } = readsOf();
    fields += gaps.length;
    /** Many gaps at a time, and one by one only where something is wrong. */
    const search = async (way: Way, together: readonly Gap[]): Promise<void> => {
      const found = (await look(name, way, together, begin)).filter(fault => !known.has(fault.split(':')[0]));
      if (!found.length) return;
      if (together.length > 1) {
        const middle = together.length >> 1;
        await search(way, together.slice(0, middle));
        await search(way, together.slice(middle));
      } else
        report.push(`${name} | ${together[0]!.request} ${together[0]!.path} ${way} | ${found.join('; ')}`);
    };
    for (const way of ['null', 'missing', 'missing once'] as const)
      for (const together of apart(gaps)) await search(way, together);
    if (usual.length) report.push(`${name} | as it is | ${usual.join('; ')}`);
  }
  report.push(`${names.length} pages, ${fields} fields`);
  writeFileSync(REPORT ?? '/dev/stderr', `${report.join('\n')}\n`);
}, 3_600_000);

/** Groups of gaps that don't hide each other: none lies within another, and each record has one at the most. */
function apart(gaps: readonly Gap[]) {
  const groups: Gap[][] = [];
  const recordOf = ({ path }: Gap) => path.slice(0, path.lastIndexOf('.') + 1);
  for (const gap of gaps) {
    const fits = (group: readonly Gap[]) =>
      group.every(
        other =>
          other.request !== gap.request ||
          (recordOf(other) !== recordOf(gap) &&
            !`${gap.path}.`.startsWith(`${other.path}.`) &&
            !`${other.path}.`.startsWith(`${gap.path}.`)),
      );
    const group = groups.find(fits);
    if (group) group.push(gap);
    else groups.push([gap]);
  }
  return groups;
}
