import type { TextFile } from '@/platform/storage/types';
import type { Persistor, Store } from './handle';
import { distinctParts, restoreState, valueAt, withValue, type StatePart } from './parts';

/** Brings stored entries (by the path of their part) from one version's shape to the next. */
export type Migration = (entries: Map<string, any>) => void;

interface Options {
  parts: readonly StatePart[];
  open: () => Promise<TextFile>;
  migrations?: readonly Migration[];
  /** How long a change may wait for others to be written with it. */
  pauseMs?: number;
}

const VERSION = 'version';
const OPENING_LIMIT_MS = 10_000;
const nameOf = (part: StatePart) => part.path.join('.');
const isRecord = (value: unknown): value is Record<string, any> =>
  typeof value === 'object' && value !== null;

function parse(text: string | undefined) {
  try {
    return text === undefined ? undefined : JSON.parse(text);
  } catch {
    return undefined;
  }
}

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
  { parts: allParts, open, migrations = [], pauseMs = 200 }: Options,
): Persistor {
  const parts = distinctParts(allParts);
  // What the user can't get back comes first, in writing and in room.
  const inOrder = [...parts.filter(part => part.vital), ...parts.filter(part => !part.vital)];
  const written = new Map<StatePart, unknown>();
  const listeners = new Set<() => void>();
  let file: TextFile | undefined;
  let bootstrapped = false;
  let timer: ReturnType<typeof setTimeout> | undefined;

  function restore() {
    const entries = new Map<string, any>();
    for (const part of parts) {
      const value = parse(file!.get(nameOf(part)));
      if (isRecord(value)) entries.set(nameOf(part), value);
    }
    const due = migrations.slice(Number(file!.get(VERSION) ?? migrations.length));
    for (const migrate of due) migrate(entries);

    let state: Record<string, any> = store.getState();
    for (const part of parts) {
      const entry = entries.get(nameOf(part));
      // What has changed since the start is newer than what was stored.
      if (!isRecord(entry) || valueAt(state, part.path) !== part.initial) continue;
      const value = asRestored(part, entry);
      state = withValue(state, part.path, value);
      if (due.length === 0) written.set(part, value);
    }
    store.dispatch(restoreState(state));
    inOrder.forEach(write);
    save(VERSION, String(migrations.length), true);
  }

  /** When the device is full, cached answers make room for session and preferences, the largest first. */
  function save(name: string, text: string, vital = false) {
    try {
      file!.set(name, text);
      return;
    } catch {
      // No room: go on below.
    }
    const cached = vital
      ? parts
          .filter(part => !part.vital)
          .map(part => ({ name: nameOf(part), size: file!.get(nameOf(part))?.length ?? 0 }))
          .filter(entry => entry.size > 0)
          .sort((a, b) => b.size - a.size)
      : [];
    for (const entry of cached) {
      file!.remove(entry.name);
      try {
        file!.set(name, text);
        return;
      } catch {
        // Still no room.
      }
    }
    // An older answer than the one on the screen must not come back at the next start.
    if (!vital) file!.remove(name);
  }

  function write(part: StatePart) {
    const value = valueAt(store.getState(), part.path);
    if (value === (written.has(part) ? written.get(part) : part.initial)) return false;
    written.set(part, value);
    if (value === part.initial) file!.remove(nameOf(part));
    else save(nameOf(part), JSON.stringify(value), part.vital);
    return true;
  }

  function writeAll() {
    clearTimeout(timer);
    timer = undefined;
    if (bootstrapped && file) inOrder.forEach(write);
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
    .then(opened => {
      file = opened;
      restore();
    })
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
  };
}
