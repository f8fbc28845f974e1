import { supportedLanguageCodes } from '@/base/constants/app';
import { currentLanguage } from '@/base/texts/text';
import type { TextFile } from '@/platform/storage/types';
import type { Persistor, Store } from './handle';
import { createWindowSync } from './otherWindows';
import { nameOf, partValue, restoreState, withValue, type StatePart, type Tree } from './parts';
import type { PartsInUse } from './partsInUse';
import { isSlot, mended, restored } from './restore';
import { save } from './room';
import { createSealedParts, isSealed, sealedIn, withSealed } from './sealedParts';
import { emptySlot } from './signals';
import { entryIn, readEntry, toText, type Entry, type Migration } from './storedEntries';

interface Options {
  open: () => Promise<TextFile>;
  answers?: readonly string[];
  /** The names of entries that are written in a language. A run in another one doesn't read them. */
  inWords?: readonly string[];
  migrations?: readonly Migration[];
  report?: (error: unknown, type: string) => void;
  /** How long a change may wait for others to be written with it. */
  pauseMs?: number;
}

const OPENING_LIMIT_MS = 10_000;
/** The key for the time of the last crash while drawing. */
const CRASH = 'crash';
const SOON_MS = 60_000;

/** What the device keeps of a value. */
function lasting({ isOfRun }: StatePart, value: Tree) {
  if (!isOfRun || isOfRun === true) return value;
  return Object.fromEntries(Object.entries(value).filter(([name]) => !isOfRun.includes(name)));
}

/**
 * Keeps the store on the device, each part as an entry of its own: a change costs what it touched, and a damaged
 * entry starts afresh while the others are restored.
 */
export function persistStore(
  store: Store,
  parts: PartsInUse,
  { open, answers = [], inWords = [], migrations = [], report = () => {}, pauseMs = 200 }: Options,
): Persistor {
  /** The values that the device holds, by the name of their part. */
  const written = new Map<string, unknown>();
  const otherWindows = createWindowSync(store, parts, written);
  const listeners = new Set<() => void>();
  let file: TextFile | undefined;
  /** The one in which this run begins. */
  let language: string | undefined;
  let bootstrapped = false;
  let timer: ReturnType<typeof setTimeout> | undefined;

  function read(name: string) {
    const entry = readEntry(file!, name, migrations, report);
    return entry?.language && entry.language !== language ? undefined : entry;
  }
  const isVital = (name: string) => parts.byName.get(name)?.vital ?? read(name)?.vital ?? false;
  const valueOf = (part: StatePart) => partValue(store.getState(), part) as Tree;

  /** Answers that no later run reads aren't stored: others could read them on the device. */
  const hasPlace = (name: string) => {
    const part = parts.byName.get(name);
    if (part?.isOfRun === true) return false;
    return answers.includes(name) || (part ? part.initial !== emptySlot : !isSlot(name.split('.')));
  };

  const sealed = createSealedParts({
    file: () => file,
    save: (name, text) => file && void save(file, name, text, isVital),
  });

  function restore(opened: TextFile) {
    file = opened;
    const forget = (name: string) => opened.remove(name);
    const names = opened.keys().filter(name => name !== CRASH && !isSealed(name));
    // Earlier versions kept every answer.
    names.filter(name => !hasPlace(name)).forEach(forget);
    // What is written in a language comes last: by then the chosen one is known.
    for (const isInWords of [false, true]) {
      const next = names.filter(name => hasPlace(name) && inWords.includes(name) === isInWords);
      const { state, taken } = restored(store.getState(), next, parts, read, forget);
      taken.forEach((value, name) => written.set(name, value));
      store.dispatch(restoreState(state));
      language = store.getState().userReducer?.storedLanguageCode ?? supportedLanguageCodes.EN;
    }
    due().forEach(write);
    opened.watch?.(name => {
      if (isSealed(name)) return;
      if (hasPlace(name)) otherWindows.onStored(name, read(name));
      else forget(name);
    });
  }

  /** Puts entries back where the store has nothing newer. */
  function takeUp(texts: Iterable<readonly [name: string, text: string]>) {
    for (const [name, text] of texts) {
      const part = parts.byName.get(name);
      const value = part && entryIn(text, name, migrations, report)?.value;
      if (!value) continue;
      const next = mended(part, withSealed(part, valueOf(part), value));
      store.dispatch(restoreState(withValue(store.getState(), part.path, next)));
      write(part);
    }
  }

  /** The parts that have changed since they were written. Session and preferences come first. */
  const due = () =>
    [...parts.byName]
      .filter(([name, part]) => valueOf(part) !== (written.get(name) ?? part.initial) && hasPlace(name))
      .map(([, part]) => part)
      .sort((one, other) => Number(other.vital ?? false) - Number(one.vital ?? false));

  function write(part: StatePart) {
    const { initial, owner, vital } = part;
    const name = nameOf(part);
    const value = valueOf(part);
    const askedIn = inWords.includes(name) ? currentLanguage() : undefined;
    const entry = {
      version: migrations.length,
      owner,
      vital,
      language: askedIn,
      value: lasting(part, value),
    };
    let isSaved = true;
    if (value === initial) file!.remove(name);
    else isSaved = save(file!, name, toText(entry), isVital);
    // Session and preferences are tried again with each change until there is room.
    if (isSaved || !vital) written.set(name, value);
  }

  /** One large answer at a time, so that a touch never waits for the whole store. */
  function writeNext() {
    timer = undefined;
    for (const part of file ? due() : []) {
      write(part);
      if (part.vital) continue;
      timer = setTimeout(writeNext, 0);
      return;
    }
  }

  store.subscribe(() => {
    if (bootstrapped) timer ??= setTimeout(writeNext, pauseMs);
  });

  // If the storage doesn't open in time, the application goes on without it.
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
    async flush() {
      clearTimeout(timer);
      timer = undefined;
      if (bootstrapped && file) due().forEach(write);
    },
    forgetAnswers() {
      if (!file) return;
      // Two crashes in a row: no cached answer was the cause.
      const isAgain = Date.now() - Number(file.get(CRASH) ?? 0) < SOON_MS;
      for (const [name, part] of parts.byName) {
        if (!isAgain && isVital(name)) continue;
        file.remove(name);
        // Marked as written, so that the end of this run doesn't store it again.
        written.set(name, valueOf(part));
      }
      save(file, CRASH, String(Date.now()), isVital);
    },
    seal(account) {
      const version = migrations.length;
      // Another window may have stored something of this person that this one hasn't: it is kept for them too.
      const others = [...parts.byName].filter(
        ([name, part]) =>
          part.initial !== emptySlot &&
          valueOf(part) === part.initial &&
          (written.get(name) ?? part.initial) === part.initial,
      );
      takeUp(others.map(([name]) => [name, file?.get(name) ?? '']));
      const left = [...parts.byName].flatMap(([name, part]): [string, Entry][] => {
        const value = sealedIn(part, valueOf(part));
        return value ? [[name, { version, value }]] : [];
      });
      return sealed.keep(account, left);
    },
    async openSealed(account) {
      const { opened, remove } = await sealed.open(account);
      return () => {
        takeUp(opened);
        remove();
      };
    },
    onOutsideChange: otherWindows.addListener,
  };
}
