import type { TextFile } from '@/platform/storage/types';
import type { OutsideListener, Persistor, Store } from './handle';
import { distinctParts, restoreState, valueAt, withValue, type StatePart } from './parts';
import { readEntries, readEntry, toText, VERSION, type Migration } from './storedEntries';

interface Options {
  parts: readonly StatePart[];
  open: () => Promise<TextFile>;
  migrations?: readonly Migration[];
  report?: (error: unknown, type: string) => void;
  /** How long a change may wait for others to be written with it. */
  pauseMs?: number;
}

const OPENING_LIMIT_MS = 10_000;
const nameOf = (part: StatePart) => part.path.join('.');

/** No request survives a restart, so nothing is still being fetched. */
const asRestored = (part: StatePart, value: Record<string, any>) => {
  const settled = value.isFetching ? { ...value, isFetching: false } : value;
  return part.restore ? part.restore(settled) : settled;
};

/**
 * Keeps the store on the device, each part as an entry of its own: a change costs what it touched, and a damaged
 * entry starts afresh while the others are restored.
 */
export function persistStore(
  store: Store,
  { parts: allParts, open, migrations = [], report = () => {}, pauseMs = 200 }: Options,
): Persistor {
  const parts = distinctParts(allParts);
  // What the user can't get back comes first, in writing and in room.
  const inOrder = [...parts.filter(part => part.vital), ...parts.filter(part => !part.vital)];
  const written = new Map<StatePart, unknown>();
  const listeners = new Set<() => void>();
  const outsideListeners = new Set<OutsideListener>();
  let file: TextFile | undefined;
  let bootstrapped = false;
  let timer: ReturnType<typeof setTimeout> | undefined;

  function restore(opened: TextFile) {
    const { entries, isCurrent } = readEntries(opened, migrations, report);
    const taken = new Set([VERSION]);
    let state: Record<string, any> = store.getState();
    for (const part of parts) {
      const entry = entries.get(nameOf(part));
      // What has changed since the start is newer than what was stored.
      if (!entry || valueAt(state, part.path) !== part.initial) continue;
      const value = asRestored(part, entry);
      state = withValue(state, part.path, value);
      taken.add(nameOf(part));
      if (isCurrent) written.set(part, value);
    }
    // What nobody takes up would outlive every logout.
    for (const name of opened.keys()) if (!taken.has(name)) opened.remove(name);

    file = opened;
    store.dispatch(restoreState(state));
    inOrder.forEach(write);
    save(VERSION, String(migrations.length), true);
    opened.watch?.(name => {
      for (const listener of outsideListeners) listener(name, readEntry(opened, name));
    });
  }

  /**
   * Says whether it is on the device now. When that is full, cached answers make room for session and preferences, the
   * largest first.
   */
  function save(name: string, text: string, vital = false) {
    const fits = () => {
      try {
        file!.set(name, text);
        return true;
      } catch {
        return false;
      }
    };
    if (fits()) return true;
    if (!vital) {
      // An older answer than the one on the screen must not come back at the next start.
      file!.remove(name);
      return false;
    }
    return parts
      .filter(part => !part.vital)
      .map(part => ({ name: nameOf(part), size: file!.get(nameOf(part))?.length ?? 0 }))
      .filter(entry => entry.size > 0)
      .sort((a, b) => b.size - a.size)
      .some(entry => {
        file!.remove(entry.name);
        return fits();
      });
  }

  function write(part: StatePart) {
    const value = valueAt(store.getState(), part.path);
    if (value === (written.has(part) ? written.get(part) : part.initial)) return false;
    let isSaved = true;
    if (value === part.initial) file!.remove(nameOf(part));
    else isSaved = save(nameOf(part), toText(value), part.vital);
    // Session and preferences are tried again with each change until there is room.
    if (isSaved || !part.vital) written.set(part, value);
    return true;
  }

  function writeAll() {
    clearTimeout(timer);
    timer = undefined;
    if (!bootstrapped || !file) return;
    inOrder.forEach(write);
    if (!file.watch) return;
    // Another window may have cached what was forgotten here.
    for (const part of parts) {
      if (!part.vital && valueAt(store.getState(), part.path) === part.initial) file.remove(nameOf(part));
    }
  }

  /** One large answer at a time, so that a touch never waits for the whole store. */
  function writeNext() {
    timer = undefined;
    if (file && inOrder.some(part => write(part) && !part.vital)) timer = setTimeout(writeNext, 0);
  }

  store.subscribe(() => {
    if (bootstrapped) timer ??= setTimeout(writeNext, pauseMs);
  });

  // A storage that doesn't open in time is as good as none: the patient has to get in.
  let limit: ReturnType<typeof setTimeout>;
  const tooLate = new Promise<never>((_, reject) => {
    limit = setTimeout(reject, OPENING_LIMIT_MS);
  });
  Promise.race([open(), tooLate])
    .then(restore)
    .catch(() => {
      // Without its storage the application still works, for this run.
    })
    .finally(() => {
      clearTimeout(limit);
      bootstrapped = true;
      listeners.forEach(listener => listener());
    });

  return {
    getState: () => ({ bootstrapped }),
    subscribe(listener) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
    flush: async () => writeAll(),
    forgetAnswers() {
      for (const part of parts) if (!part.vital) file?.remove(nameOf(part));
    },
    onOutsideChange: listener => void outsideListeners.add(listener),
  };
}
