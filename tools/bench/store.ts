// Measures ratios of the store in one run. An absolute time means nothing on a shared machine.
import './resolve.mjs';
import type { ActionEnvelope } from '../../src/base/store/signals.ts';
import type { Slots } from '../../src/base/store/state.ts';

const { createSignalAction, emptySlot, createSlotReducers } = await import('../../src/base/store/signals.ts');
const { declarations, addDeclaration } = await import('../../src/base/store/declarations.ts');
const { createStoreParts } = await import('../../src/base/store/storeParts.ts');
const { createRootReducer } = await import('../../src/base/store/reducer.ts');
const { createAppStore } = await import('../../src/base/store/create.ts');
const { userPreferencesPart } = await import('../../src/base/store/slices/userPreferences.ts');

const SLOTS = 400;
/** With fewer, the measurement is faster, but less accurate: `node tools/bench/store.ts 400`. */
const SIGNALS = Number(process.argv[2] ?? 20_000);
const STORE_BYTES = 5_000_000;
const REQUESTS = 600;
const STARTS = 100;

/** The rows of the modules, each of which declares ten requests. */
const modules = Array.from({ length: REQUESTS / 10 }, (_, module) =>
  Object.fromEntries(
    Array.from({ length: 10 }, (_row, row) => {
      const number = module * 10 + row;
      return [`row${row}`, { command: `REQUEST_${number}`, slot: `slot${number}` }];
    }),
  ),
);
const declareModules = (count: number) => {
  declarations.length = 0;
  for (const rows of modules.slice(0, count))
    addDeclaration({ keys: ['velmocore'], rows, createWorker: () => undefined });
};

const signals = Array.from({ length: SLOTS }, (_, index) => createSignalAction(`REQUEST_${index}_API`));

function millisecondsFor(work: () => void) {
  const start = performance.now();
  work();
  return performance.now() - start;
}

/** The lowest value of a few runs, because other work on the machine can only make a run slower. */
const measureBest = (work: () => void) => Math.min(...Array.from({ length: 5 }, () => millisecondsFor(work)));

type TestState = { velmocore: Slots };

function signalRatio() {
  const lookup = createRootReducer<TestState>(createStoreParts([]), () => '');
  const slotReducers = signals.map((set, index) => [`slot${index}`, createSlotReducers(set)] as const);
  const reduceEachSlot = (state: Slots, action: ActionEnvelope) => {
    const nextState: Slots = {};
    for (const [key, changes] of slotReducers) {
      const slot = state[key] ?? emptySlot;
      nextState[key] = changes[action.type]?.(slot, action) ?? slot;
    }
    return nextState;
  };
  const actions = Array.from({ length: SIGNALS }, (_, count) => signals[count % SLOTS]!.success({ count }));
  const initialActions = signals.map(set => set.success({}));
  const initial = initialActions.reduce<TestState | undefined>(lookup, undefined)!;
  const lookupTime = measureBest(() => void actions.reduce(lookup, initial));
  const eachSlotTime = measureBest(() => void actions.reduce(reduceEachSlot, initial.velmocore));
  return eachSlotTime / lookupTime;
}

const createMemoryStorage = () => {
  const entries = new Map<string, string>();
  let writtenBytes = 0;
  return {
    entries,
    takeWritten: () => [writtenBytes, (writtenBytes = 0)][0]!,
    keys: () => [...entries.keys()],
    get: (key: string) => entries.get(key),
    remove: (key: string) => void entries.delete(key),
    set(key: string, text: string) {
      writtenBytes += text.length;
      entries.set(key, text);
    },
  };
};

async function startStore(file: ReturnType<typeof createMemoryStorage>) {
  const appStore = createAppStore({
    slices: [userPreferencesPart],
    storedSlots: signals.map((_, index) => `velmocore.slot${index}`),
    openStorage: async () => file,
  });
  await new Promise<void>(resolve => void appStore.persistor.subscribe(resolve));
  return appStore;
}

async function storageRatios() {
  const file = createMemoryStorage();
  const { store, persistor } = await startStore(file);
  const entries = Array.from({ length: STORE_BYTES / SLOTS / 50 }, (_, id) => ({
    id,
    name: `Entry number ${id}`,
    price: 10,
  }));
  for (const set of signals) store.dispatch(set.success({ entries }));
  await persistor.flush();
  file.takeWritten();

  store.dispatch(signals[7]!.success({ entries: entries.slice(1) }));
  await persistor.flush();
  const bytes = file.takeWritten() / JSON.stringify(store.getState().velmocore.slot7).length;

  const texts = [...file.entries.values()];
  const parseTime = measureBest(() => texts.forEach(text => JSON.parse(text)));
  let restoreTime = Infinity;
  for (let starts = 0; starts < STARTS; starts++) {
    const startTime = performance.now();
    await startStore(file);
    restoreTime = Math.min(restoreTime, performance.now() - startTime);
  }
  return { bytes, restore: restoreTime / parseTime, size: texts.join('').length };
}

/** How much longer a start takes with the declarations of all requests, although none of them is sent. */
function declarationRatio() {
  const createStoreWith = (count: number) => () => {
    declareModules(count);
    createAppStore({ slices: [userPreferencesPart], openStorage: () => new Promise(() => {}) });
  };
  let [emptyTime, fullTime] = [Infinity, Infinity];
  for (let starts = 0; starts < STARTS; starts++) {
    emptyTime = Math.min(emptyTime, millisecondsFor(createStoreWith(0)));
    fullTime = Math.min(fullTime, millisecondsFor(createStoreWith(modules.length)));
  }
  return fullTime / emptyTime;
}

const declarationCost = declarationRatio();
const { bytes, restore, size } = await storageRatios();
console.log(
  `A store with ${REQUESTS} requests: ${declarationCost.toFixed(2)} times the time of one without any`,
);
console.log(
  `A signal among ${SLOTS} slots: ${signalRatio().toFixed(0)} times faster than asking each slot in turn`,
);
console.log(
  `Saving one changed slot of a store of ${(size / 1e6).toFixed(1)} MB: ${bytes.toFixed(2)} times the slot's own bytes`,
);
console.log(`Restoring that store: ${restore.toFixed(2)} times the time that parsing its texts takes`);
process.exit();
