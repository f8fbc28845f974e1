// Ratios of the store, measured side by side in one run. An absolute time says nothing on a shared machine.
import './resolve.mjs';

const { createReducer, createSignalAction, emptySlot, slotChanges } =
  await import('../../src/App/store/signals.ts');
const { createRootReducer } = await import('../../src/App/store/parts.ts');
const { createAppStore } = await import('../../src/App/store/create.ts');
const { userPreferencesPart } = await import('../../src/App/store/slices/userPreferences.ts');

const SLOTS = 400;
const SIGNALS = 20_000;
const STORE_BYTES = 5_000_000;

const signals = Array.from({ length: SLOTS }, (_, index) => createSignalAction(`REQUEST_${index}_API`));
const parts = signals.map((set, index) => ({
  path: ['velmocore', `slot${index}`],
  initial: emptySlot,
  on: slotChanges(set),
  leave: (slot: unknown) => slot,
}));

function millisecondsFor(work: () => void) {
  const start = performance.now();
  work();
  return performance.now() - start;
}

/** The best of a few runs: whatever else the machine does only ever adds. */
const best = (work: () => void) => Math.min(...Array.from({ length: 5 }, () => millisecondsFor(work)));

function signalRatio() {
  const lookup = createRootReducer(parts, () => '');
  const each = signals.map((set, index) => [`slot${index}`, createReducer(set)] as const);
  const inTurn = (state: Record<string, any>, action: any) => {
    const next: Record<string, any> = {};
    for (const [key, reduce] of each) next[key] = reduce(state[key], action);
    return next;
  };
  const actions = Array.from({ length: SIGNALS }, (_, count) => signals[count % SLOTS]!.success({ count }));
  const initial = lookup(undefined, { type: '' });
  const looked = best(() => void actions.reduce<any>(lookup, initial));
  const asked = best(() => void actions.reduce<any>(inTurn, initial.velmocore));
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
    parts: [...parts, userPreferencesPart],
    workers: [],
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
  const began = performance.now();
  await start(file);
  return { bytes, restore: (performance.now() - began) / parsing, size: texts.join('').length };
}

const { bytes, restore, size } = await storageRatios();
console.log(
  `A signal among ${SLOTS} slots: ${signalRatio().toFixed(0)} times faster than asking each slot in turn`,
);
console.log(
  `Saving one changed slot of a store of ${(size / 1e6).toFixed(1)} MB: ${bytes.toFixed(2)} times the slot's own bytes`,
);
console.log(`Restoring that store: ${restore.toFixed(1)} times the time that parsing its texts takes`);
process.exit();
