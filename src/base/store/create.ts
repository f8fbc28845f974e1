import { applyMiddleware, legacy_createStore as createStore, type Middleware } from 'redux';
import { endWith } from '@/base/helpers/sessionBound';
import type { TextFile } from '@/platform/storage/types';
import { endSession, type StatePart } from './parts';
import { activePatientId, activePersonKey } from './patient';
import { persistStore } from './persist';
import { createRootReducer } from './reducer';
import type { Migration } from './storedEntries';
import { createStoreParts } from './storeParts';
import { createCommandMiddleware, type CommandModules } from './workers';

interface Options {
  slices: readonly StatePart[];
  /** Loads the module that handles a command, by the command's name. It runs when the command is first dispatched. */
  modules?: CommandModules;
  /** Loads all modules that declare requests, for a command whose module isn't known. */
  loadAllModules?: () => Promise<unknown>;
  openStorage: () => Promise<TextFile>;
  /**
   * The slots, as "key.slot", that are stored on the device because a later run reads them. Other slots aren't stored.
   */
  storedSlots?: readonly string[];
  /** The stored parts that contain translated texts: slots as above, and slices by their path. */
  translatedParts?: readonly string[];
  migrations?: readonly Migration[];
  report?: (error: unknown, type: string) => void;
}

/** Stops the work that belongs to a session, whichever code ends the session. */
const stopSessionWork: Middleware =
  ({ getState }) =>
  next =>
  action => {
    const isEnd = (action as { type: string }).type === endSession().type;
    return isEnd && activePersonKey(getState()) ? endWith(() => next(action)) : next(action);
  };

export function createAppStore({
  slices,
  modules = {},
  loadAllModules,
  report = () => {},
  ...stored
}: Options) {
  const parts = createStoreParts(slices);
  const reducer = createRootReducer(parts, activePatientId);
  const isHandledByReducer = (type: string) => parts.getPartsChangedBy(type).length > 0;
  const commands = createCommandMiddleware({ modules, loadAllModules, isHandledByReducer, report });
  const store = createStore(reducer, applyMiddleware(stopSessionWork, commands));
  return { store, persistor: persistStore(store, parts, { ...stored, report }) };
}
