import { supportedLanguageCodes } from '@/base/constants/app';
import { currentLanguage } from '@/base/texts/text';
import type { TextFile } from '@/platform/storage/types';
import { createWindowSync } from './otherWindows';
import {
  getPartName,
  getPartValue,
  restoreState,
  copyWithValue,
  type StatePart,
  type UnknownRecord,
} from './parts';
import { isSlotPath, repairStoredValue, restoreEntries } from './restore';
import { saveOrMakeRoom } from './saveOrMakeRoom';
import { createSealedParts, isSealedEntry, getValueToSeal, restoreSealedValue } from './sealedParts';
import { emptySlot } from './signals';
import type { Persistor, Store } from './store';
import { parseEntry, readEntry, serializeEntry, type Entry, type Migration } from './storedEntries';
import type { StoreParts } from './storeParts';

interface Options {
  openStorage: () => Promise<TextFile>;
  storedSlots?: readonly string[];
  /** The names of parts that contain translated texts. A run in another language doesn't read them. */
  translatedParts?: readonly string[];
  migrations?: readonly Migration[];
  report?: (error: unknown, type: string) => void;
  /** How long a change may wait, so that several changes are written together. */
  writeDelayMs?: number;
}

const OPENING_TIMEOUT_MS = 10_000;
/** The key for the time of the last crash during rendering. */
const CRASH_KEY = 'crash';
const REPEATED_CRASH_MS = 60_000;

/** The fields of a part that are stored on the device. */
function omitMemoryOnlyFields({ isMemoryOnly }: StatePart, value: UnknownRecord) {
  if (!isMemoryOnly || isMemoryOnly === true) return value;
  return Object.fromEntries(Object.entries(value).filter(([name]) => !isMemoryOnly.includes(name)));
}

/**
 * Stores the state on the device, with an entry for each part: a change only writes the parts that it affects, and a
 * damaged entry is reset while the others are restored.
 */
export function persistStore(
  store: Store,
  parts: StoreParts,
  {
    openStorage,
    storedSlots = [],
    translatedParts = [],
    migrations = [],
    report = () => {},
    writeDelayMs = 200,
  }: Options,
): Persistor {
  /** The values on the device, by the name of their part. */
  const written = new Map<string, unknown>();
  const otherWindows = createWindowSync(store, parts, written);
  const listeners = new Set<() => void>();
  let file: TextFile | undefined;
  /** The language in which this run begins. */
  let language: string | undefined;
  let bootstrapped = false;
  let timer: ReturnType<typeof setTimeout> | undefined;

  function readStoredEntry(name: string) {
    const entry = readEntry(file!, name, migrations, report);
    return entry?.language && entry.language !== language ? undefined : entry;
  }
  const isVital = (name: string) => parts.byName.get(name)?.vital ?? readStoredEntry(name)?.vital ?? false;
  const getCurrentValue = (part: StatePart) => getPartValue(store.getState(), part) as UnknownRecord;

  /** Answers that no later run reads aren't stored: other people could read them on the device. */
  const isStored = (name: string) => {
    const part = parts.byName.get(name);
    if (part?.isMemoryOnly === true) return false;
    return storedSlots.includes(name) || (part ? part.initial !== emptySlot : !isSlotPath(name.split('.')));
  };

  const sealedParts = createSealedParts({
    file: () => file,
    save: (name, text) => file && void saveOrMakeRoom(file, name, text, isVital),
  });

  function restore(openedFile: TextFile) {
    file = openedFile;
    const removeEntry = (name: string) => openedFile.remove(name);
    const names = openedFile.keys().filter(name => name !== CRASH_KEY && !isSealedEntry(name));
    // Another version of the app may have stored more answers.
    names.filter(name => !isStored(name)).forEach(removeEntry);
    // Restore parts with translated texts last: by then the chosen language is known.
    for (const isTranslated of [false, true]) {
      const namesToRestore = names.filter(
        name => isStored(name) && translatedParts.includes(name) === isTranslated,
      );
      const { state, restoredValues } = restoreEntries(
        store.getState(),
        namesToRestore,
        parts,
        readStoredEntry,
        removeEntry,
      );
      restoredValues.forEach((value, name) => written.set(name, value));
      store.dispatch(restoreState(state));
      language = store.getState().userReducer?.storedLanguageCode ?? supportedLanguageCodes.EN;
    }
    getUnsavedParts().forEach(write);
    openedFile.watch?.(name => {
      if (isSealedEntry(name)) return;
      if (isStored(name)) otherWindows.onStored(name, readStoredEntry(name));
      else removeEntry(name);
    });
  }

  /** Puts entries back into the store, except where the store has newer values. */
  function restoreTexts(texts: Iterable<readonly [name: string, text: string]>) {
    for (const [name, text] of texts) {
      const part = parts.byName.get(name);
      const value = part && parseEntry(text, name, migrations, report)?.value;
      if (!value) continue;
      const next = repairStoredValue(part, restoreSealedValue(part, getCurrentValue(part), value));
      store.dispatch(restoreState(copyWithValue(store.getState(), part.path, next)));
      write(part);
    }
  }

  /** The parts that have changed since they were written. Session and preferences come first. */
  const getUnsavedParts = () =>
    [...parts.byName]
      .filter(
        ([name, part]) => getCurrentValue(part) !== (written.get(name) ?? part.initial) && isStored(name),
      )
      .map(([, part]) => part)
      .sort((a, b) => Number(b.vital ?? false) - Number(a.vital ?? false));

  function write(part: StatePart) {
    const { initial, owner, vital } = part;
    const name = getPartName(part);
    const value = getCurrentValue(part);
    const textLanguage = translatedParts.includes(name) ? currentLanguage() : undefined;
    const entry = {
      version: migrations.length,
      owner,
      vital,
      language: textLanguage,
      value: omitMemoryOnlyFields(part, value),
    };
    let isSaved = true;
    if (value === initial) file!.remove(name);
    else isSaved = saveOrMakeRoom(file!, name, serializeEntry(entry), isVital);
    // If session or preferences couldn't be saved, each later change tries to save them again.
    if (isSaved || !vital) written.set(name, value);
  }

  /** Writes one large answer at a time, so that the app can respond to the user in between. */
  function writeNext() {
    timer = undefined;
    for (const part of file ? getUnsavedParts() : []) {
      write(part);
      if (part.vital) continue;
      timer = setTimeout(writeNext, 0);
      return;
    }
  }

  store.subscribe(() => {
    if (bootstrapped) timer ??= setTimeout(writeNext, writeDelayMs);
  });

  // If the storage doesn't open in time, the app continues without it.
  let timeout: ReturnType<typeof setTimeout>;
  const rejectAfterTimeout = new Promise<never>((_, reject) => {
    timeout = setTimeout(reject, OPENING_TIMEOUT_MS);
  });
  Promise.race([openStorage(), rejectAfterTimeout])
    .then(restore)
    .catch(() => {
      // The app also works without its storage, for this run.
    })
    .finally(() => {
      clearTimeout(timeout);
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
      if (bootstrapped && file) getUnsavedParts().forEach(write);
    },
    forgetAnswers() {
      if (!file) return;
      // After two crashes in a row, the cached answers weren't the cause.
      const isRepeated = Date.now() - Number(file.get(CRASH_KEY) ?? 0) < REPEATED_CRASH_MS;
      for (const [name, part] of parts.byName) {
        if (!isRepeated && isVital(name)) continue;
        file.remove(name);
        // Mark the part as written, so that it isn't stored again at the end of this run.
        written.set(name, getCurrentValue(part));
      }
      saveOrMakeRoom(file, CRASH_KEY, String(Date.now()), isVital);
    },
    seal(account) {
      const version = migrations.length;
      // Another window may have stored data of this user that this window doesn't have. Keep this data for the user,
      // too.
      const partsOfOtherWindows = [...parts.byName].filter(
        ([name, part]) =>
          part.initial !== emptySlot &&
          getCurrentValue(part) === part.initial &&
          (written.get(name) ?? part.initial) === part.initial,
      );
      restoreTexts(partsOfOtherWindows.map(([name]) => [name, file?.get(name) ?? '']));
      const entriesToSeal = [...parts.byName].flatMap(([name, part]): [string, Entry][] => {
        const value = getValueToSeal(part, getCurrentValue(part));
        return value ? [[name, { version, value }]] : [];
      });
      return sealedParts.seal(account, entriesToSeal);
    },
    async openSealed(account) {
      const { opened, remove } = await sealedParts.open(account);
      return () => {
        restoreTexts(opened);
        remove();
      };
    },
    onOtherWindowChange: otherWindows.addListener,
  };
}
