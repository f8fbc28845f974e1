/*
 * Visits the app's pages one by one against a gateway whose responses can be damaged, and writes
 * down what goes wrong on the screen. Each page is first opened undamaged, which shows its usual
 * problems and records the fields it reads. Those fields are then damaged in groups, and a group
 * that causes a new problem is halved until single fields remain. All pages share one signed-in
 * session, so `checkPage` restores the state and returns to an empty page each time. Problems go
 * into the report and don't fail the test.
 */
import { writeFileSync } from 'node:fs';
import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { CrashBoundary } from '@/app/container/fallbacks/CrashBoundary';
import { screenStates } from '@/app/container/fallbacks/screenStates';
import { AppProviders } from '@/app/start/AppProviders';
import { initializeApp } from '@/app/start/initializeApp';
import { screens } from '@/app/start/routes';
import { tabs } from '@/app/start/tabs';
import { NavigationContainer } from '@/base/navigation/container';
import { createStack, type ScreenEntry } from '@/base/navigation/createStack';
import { ScreenStates } from '@/base/navigation/lazyComponent';
import { navigationRef } from '@/base/navigation/ref';
import { userPreferencesCreators as set } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { clearCache } from '@/server/network/memoryCache';
import { screenParams } from '../e2e/screenParams';
import { signIn, startApplication } from './application';
import { advanceClock } from './clock';
import {
  startDamage,
  damageResponses,
  MAX_REQUESTS,
  getReadFields,
  type DamagedField,
  type Damage,
} from './gaps';

/**
 * Opens every page with damaged responses: each field that a page reads is once null and once missing, and each
 * boolean once a number. Reports what the user would see then. `npm run gaps` runs this test.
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
// Jest moves these mocks above the imports, so the factories have to load the module themselves.
// They get the same instance as the import above, and so share its record of damage and of fields
// read.
jest.mock('@/base/helpers/json', () => require('./gaps').watchedJSON());
jest.mock('@/base/helpers/removeNulls', () => require('./gaps').watchedNulls());

/**
 * PART and PARTS split the pages over several runs, ONLY names pages separated by commas, and
 * REPORT is the file to write.
 */
const { PART = '0', PARTS = '1', ONLY, REPORT } = process.env;

/** Texts that no user should ever see, and the texts of pages that couldn't load. */
const faults = {
  crash: /^Something went wrong$|page couldn’t be shown/m,
  nonsense: /\b(undefined|NaN|null|Invalid Date)\b|\[object Object\]/,
  refused: /We couldn’t load this/,
  waits: /^Loading/m,
};
interface RenderedNode {
  type: string;
  props: Record<string, unknown>;
  children: (RenderedNode | string)[] | null;
}
/**
 * Pieces inside a `Text` are joined without a gap, as they read on the screen, and other nodes go
 * on lines of their own. The patterns in `faults` depend on that: "Loading" only counts at the
 * start of a line.
 */
const textIn = (node: RenderedNode | string | null): string =>
  typeof node === 'string' || !node
    ? (node ?? '')
    : [node.props.accessibilityLabel, ...(node.children ?? []).map(textIn)]
        .filter(Boolean)
        .join(node.type === 'Text' ? '' : '\n');

const controlRoles = ['adjustable', 'button', 'checkbox', 'link', 'radio', 'switch', 'tab'];

/** The controls inside other controls. VoiceOver reads the outer one as a whole, and can't reach the inner one. */
function findNestedControls(node: RenderedNode | string | null, outerControl?: RenderedNode): string[] {
  // A control is compared with the nearest one around it. A button in a link in a radio gives two
  // results: the link in the radio, and the button in the link.
  if (!node || typeof node === 'string') return [];
  const { accessible, accessibilityRole } = node.props;
  // A text field counts without a role. A node that is explicitly not accessible doesn't count,
  // but its children are still searched.
  const isControl =
    accessible !== false && (node.type === 'TextInput' || controlRoles.includes(accessibilityRole as string));
  const getName = (control: RenderedNode) => textIn(control).replace(/\s+/g, ' ').slice(0, 40);
  return [
    ...(isControl && outerControl ? [`"${getName(node)}" in "${getName(outerControl)}"`] : []),
    ...(node.children ?? []).flatMap(child => findNestedControls(child, isControl ? node : outerControl)),
  ];
}

/**
 * The rendered tree is one node, a list of nodes or null. It always becomes a list here, and the
 * functions above accept a null in it.
 */
const getTree = () => [screen.toJSON() as RenderedNode | RenderedNode[] | null].flat();

const EmptyScreen = () => null;
/**
 * If a tab has a screen of the same name as the general list, the one of the tab is used. The real
 * tab bar is left out because an empty page takes its name in `Root`.
 */
const screensByName = new Map(
  [...screens, ...tabs.flatMap(tab => tab.screens)]
    .filter(({ name }) => !['Splash', 'TabBar'].includes(name))
    .map(entry => [entry.name, entry]),
);
const Root = createStack([
  { name: 'TabBar', component: EmptyScreen } as ScreenEntry,
  ...screensByName.values(),
]);

let unmountLast: (() => unknown) | undefined;
/**
 * Also serves to start again after a crash, so the tree from before is unmounted first. Otherwise
 * two trees would share the store and `navigationRef`.
 */
async function renderApp() {
  await unmountLast?.();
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
  unmountLast = unmount;
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
}

type Snapshot = ReturnType<typeof store.getState>;

/** Opens the page, and returns its problems. */
async function checkPage(
  name: string,
  damage: Damage,
  damagedFields: readonly DamagedField[],
  state: Snapshot,
) {
  // The order matters. A cached answer would keep the page from sending its request, and changes
  // by the last page would alter what this one shows. The damage has to be set before the page
  // opens, as its requests start then.
  clearCache();
  store.dispatch({ type: 'STATE_RESTORED', state });
  startDamage(damage, damagedFields);
  await act(() => navigationRef.navigate(name as 'TabBar', screenParams[name] as never));
  // Two steps instead of one: React applies pending updates at the end of each `act`, so whatever
  // the page starts after 1.5 seconds still gets another 2.5 to finish.
  await advanceClock(1500);
  await advanceClock(2500);
  const tree = getTree();
  const text = tree.map(textIn).join('\n');
  // Reports at most one line for each kind of fault. The word before the colon is the kind, which
  // the test later uses to tell new problems from usual ones.
  const problems = Object.entries(faults).flatMap(([fault, pattern]) => {
    const line = text.split('\n').find(textLine => pattern.test(textLine));
    return line ? [`${fault}: ${line.slice(0, 80)}`] : [];
  });
  if (!text.trim()) problems.push('blank');
  const nestedControls = tree.flatMap(node => findNestedControls(node));
  if (nestedControls.length) problems.push(`nested controls: ${nestedControls.join(', ')}`);
  if (getReadFields().requestCount > MAX_REQUESTS) problems.push('asks without end');
  // After a crash the fallback can stand in place of the navigation container, and then only a new
  // render helps. Otherwise the reset closes the page, so that the next visit mounts it afresh.
  if (!navigationRef.isReady()) await renderApp();
  else await act(() => navigationRef.resetRoot({ index: 0, routes: [{ name: 'TabBar' }] }));
  return problems;
}

test('every page is rendered although its responses have gaps', async () => {
  jest.spyOn(console, 'error').mockReturnValue();
  const { gateway } = await startApplication();
  // The country, the dialling code at sign-in and the owner of the cart below have to agree, or
  // the cart isn't found.
  store.dispatch(set.setReduxCountryCode('SA'));
  store.dispatch(set.setReduxLanguageCode('en'));
  await initializeApp();
  globalThis.fetch = damageResponses(globalThis.fetch);
  await renderApp();
  // The state is restored for each page, so its tokens have to be valid until the end of the test.
  Object.assign(gateway.tokenSeconds, { access: 1e8, refresh: 1e8 });
  await signIn('551000000', '+966');
  const { state } = gateway;
  const { id, patientId } = Object.values(state.accounts).find(({ mobile }) => mobile === '+966-551000000')!;
  const cart = Object.values(state.carts).find(({ owner }) => owner === `SA ${id}`)!;
  // Fills the cart, and adds a visit of a day ago below, so that pages have records to read. A
  // field that is never read can't be damaged.
  cart.lines = { 14411: 1, 21331: 2 };
  const start = new Date(Date.now() - 86_400_000).toISOString();
  state.weightVisits['1'] = { patientId, start, end: start, skus: ['14411'] };
  await advanceClock(3000);
  const startState = store.getState();

  const report: string[] = [];
  let fieldCount = 0;
  // With PARTS at 4 and PART at 1, the pages at index 1, 5, 9 and so on are taken. The defaults
  // take all of them.
  const names = [...screensByName.keys()].filter((name, index) =>
    ONLY ? ONLY.split(',').includes(name) : index % Number(PARTS) === Number(PART),
  );
  for (const name of names) {
    const usualProblems = await checkPage(name, 'none', [], startState);
    const usualFaults = new Set(usualProblems.map(fault => fault.split(':')[0]));
    // Has to be read before the next `checkPage`, which starts the damage anew.
    const { gaps } = getReadFields();
    fieldCount += gaps.length;
    /**
     * Damages many fields at a time, and halves them only where a problem appears, to find the field that causes it.
     */
    const search = async (damage: Damage, fields: readonly DamagedField[]): Promise<void> => {
      // Compares kinds, not texts: if a page is refused even without damage, a refusal isn't news
      // for any of its fields.
      const newProblems = (await checkPage(name, damage, fields, startState)).filter(
        fault => !usualFaults.has(fault.split(':')[0]),
      );
      if (!newProblems.length) return;
      if (fields.length > 1) {
        // With one bad field among 64, this takes 13 visits: one for the whole group, then two for
        // each of six halvings. An odd count works too: 5 fields become 2 and 3.
        const middle = fields.length >> 1;
        await search(damage, fields.slice(0, middle));
        await search(damage, fields.slice(middle));
      } else
        report.push(
          `${name} | ${fields[0]!.request} ${fields[0]!.path} ${damage} | ${newProblems.join('; ')}`,
        );
    };
    for (const damageKind of ['null', 'missing', 'missing once'] as const)
      for (const group of groupIndependentFields(gaps)) await search(damageKind, group);
    // A boolean has nothing inside it that could be hidden, so all flags go in one group. The
    // search must not start with an empty list, as it names the first field when it reports.
    const flags = gaps.filter(({ isBoolean }) => isBoolean);
    if (flags.length) await search('0 or 1', flags);
    if (usualProblems.length) report.push(`${name} | as it is | ${usualProblems.join('; ')}`);
  }
  report.push(`${names.length} pages, ${fieldCount} fields`);
  writeFileSync(REPORT ?? '/dev/stderr', `${report.join('\n')}\n`);
}, 3_600_000);

/** Groups fields that don't hide each other: none is inside another one, and each record has at most one of them. */
function groupIndependentFields(gaps: readonly DamagedField[]) {
  const groups: DamagedField[][] = [];
  // The path up to its last dot, so "items.0.name" gives "items.0.". A field at the top level
  // gives an empty text, and all of those count as one record.
  const recordOf = ({ path }: DamagedField) => path.slice(0, path.lastIndexOf('.') + 1);
  for (const gap of gaps) {
    // Fields of different requests can always join. The added dots compare whole steps of a path:
    // "price" contains "price.value", but not "priceText".
    const canJoin = (group: readonly DamagedField[]) =>
      group.every(
        other =>
          other.request !== gap.request ||
          (recordOf(other) !== recordOf(gap) &&
            !`${gap.path}.`.startsWith(`${other.path}.`) &&
            !`${other.path}.`.startsWith(`${gap.path}.`)),
      );
    // Takes the first group with room for the field. Fewer groups mean fewer visits to the page.
    const group = groups.find(canJoin);
    if (group) group.push(gap);
    else groups.push([gap]);
  }
  return groups;
}
