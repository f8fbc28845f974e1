// Ratios of the store, measured side by side in one run. An absolute time says nothing on a shared machine.
import './resolve.mjs';
import type { ActionEnvelope } from '../../src/base/store/signals.ts';
import type { Slots } from '../../src/base/store/state.ts';

const { createSignalAction, emptySlot, slotChanges } = await import('../../src/base/store/signals.ts');
const { declarations, declare } = await import('../../src/base/store/declarations.ts');
const { createPartsInUse } = await import('../../src/base/store/partsInUse.ts');
const { createRootReducer } = await import('../../src/base/store/reducer.ts');
const { createAppStore } = await import('../../src/base/store/create.ts');
const { userPreferencesPart } = await import('../../src/base/store/slices/userPreferences.ts');

const SLOTS = 400;
const SIGNALS = 20_000;
const STORE_BYTES = 5_000_000;
const REQUESTS = 600;
const STARTS = 100;

/** The rows of a module that declares ten requests. */
const modules = Array.from({ length: REQUESTS / 10 }, (_, module) =>
  Object.fromEntries(
    Array.from({ length: 10 }, (_row, row) => {
      const number = module * 10 + row;
      return [`row${row}`, { command: `REQUEST_${number}`, slot: `slot${number}` }];
    }),
  ),
);
const load = (count: number) => {
  declarations.length = 0;
  for (const rows of modules.slice(0, count))
    declare({ keys: ['velmocore'], rows, workerOf: () => undefined });
};

const signals = Array.from({ length: SLOTS }, (_, index) => createSignalAction(`REQUEST_${index}_API`));

function millisecondsFor(work: () => void) {
  const start = performance.now();
  work();
  return performance.now() - start;
}

/** The lowest value of a few runs: other work on the machine can only add to it. */
const best = (work: () => void) => Math.min(...Array.from({ length: 5 }, () => millisecondsFor(work)));

type Whole = { velmocore: Slots };

function signalRatio() {
  const lookup = createRootReducer<Whole>(createPartsInUse([]), () => '');
  const each = signals.map((set, index) => [`slot${index}`, slotChanges(set)] as const);
  const inTurn = (state: Slots, action: ActionEnvelope) => {
    const next: Slots = {};
    for (const [key, changes] of each) {
      const slot = state[key] ?? emptySlot;
      next[key] = changes[action.type]?.(slot, action) ?? slot;
    }
    return next;
  };
  const actions = Array.from({ length: SIGNALS }, (_, count) => signals[count % SLOTS]!.success({ count }));
  const filled = signals.map(set => set.success({}));
  const initial = filled.reduce<Whole | undefined>(lookup, undefined)!;
  const looked = best(() => void actions.reduce(lookup, initial));
  const asked = best(() => void actions.reduce(inTurn, initial.velmocore));
  return asked / looked;
}

const memory = () => {
  const entries = new Map<string, string>();
  let written = 0;
  return {
    entries,
    takeWritten: () => [written, (written = 0)][0]!,
    keys: () => [...entries.keys()],
    get: (key: string) => entries.get(key),
    remove: (key: string) => void entries.delete(key),
    set(key: string, text: string) {
      written += text.length;
      entries.set(key, text);
    },
  };
};

async function start(file: ReturnType<typeof memory>) {
  const created = createAppStore({
    slices: [userPreferencesPart],
    answers: signals.map((_, index) => `velmocore.slot${index}`),
    open: async () => file,
  });
  await new Promise<void>(resolve => void created.persistor.subscribe(resolve));
  return created;
}

async function storageRatios() {
  const file = memory();
  const { store, persistor } = await start(file);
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
  const parsing = best(() => texts.forEach(text => JSON.parse(text)));
  let restoring = Infinity;
  for (let starts = 0; starts < STARTS; starts++) {
    const began = performance.now();
    await start(file);
    restoring = Math.min(restoring, performance.now() - began);
  }
  return { bytes, restore: restoring / parsing, size: texts.join('').length };
}

/** How much the declarations of all requests add to a start, though none is sent. */
function declarationRatio() {
  const startWith = (count: number) => () => {
    load(count);
    createAppStore({ slices: [userPreferencesPart], open: () => new Promise(() => {}) });
  };
  let [without, all] = [Infinity, Infinity];
  for (let starts = 0; starts < STARTS; starts++) {
    without = Math.min(without, millisecondsFor(startWith(0)));
    all = Math.min(all, millisecondsFor(startWith(modules.length)));
  }
  return all / without;
}

const declared = declarationRatio();
const { bytes, restore, size } = await storageRatios();
console.log(`A store with ${REQUESTS} requests: ${declared.toFixed(2)} times the time of one without any`);
console.log(
  `A signal among ${SLOTS} slots: ${signalRatio().toFixed(0)} times faster than asking each slot in turn`,
);
console.log(
  `Saving one changed slot of a store of ${(size / 1e6).toFixed(1)} MB: ${bytes.toFixed(2)} times the slot's own bytes`,
);
console.log(`Restoring that store: ${restore.toFixed(2)} times the time that parsing its texts takes`);
process.exit();
