import { applyMiddleware, legacy_createStore as createStore, type Middleware } from 'redux';
import { endWith } from '@/base/helpers/sessionBound';
import type { TextFile } from '@/platform/storage/types';
import { activePatientId, activePersonKey } from './patient';
import { endSession, type StatePart } from './parts';
import { createPartsInUse } from './partsInUse';
import { persistStore } from './persist';
import { createRootReducer } from './reducer';
import type { Migration } from './storedEntries';
import { serveCommands, type Modules } from './workers';

interface Options {
  slices: readonly StatePart[];
  /** The module that serves a command, loaded when the command is first sent. */
  modules?: Modules;
  /** Loads all modules that declare requests: a command sent by its name alone may come before any of them. */
  others?: () => Promise<unknown>;
  open: () => Promise<TextFile>;
  /** The slots, as "key.slot", that are stored on the device, because a later run reads them. No others are. */
  answers?: readonly string[];
  /** The stored parts that are written in a language: slots as above, and slices by their path. */
  inWords?: readonly string[];
  migrations?: readonly Migration[];
  report?: (error: unknown, type: string) => void;
}

/** Ends what a session has begun, whichever action ends the session. */
const endingSessions: Middleware =
  ({ getState }) =>
  next =>
  action => {
    const isEnd = (action as { type: string }).type === endSession().type;
    return isEnd && activePersonKey(getState()) ? endWith(() => next(action)) : next(action);
  };

export function createAppStore({ slices, modules = {}, others, report = () => {}, ...stored }: Options) {
  const parts = createPartsInUse(slices);
  const reducer = createRootReducer(parts, activePatientId);
  const isDone = (type: string) => parts.changedBy(type).length > 0;
  const commands = serveCommands({ modules, others, isDone, report });
  const store = createStore(reducer, applyMiddleware(endingSessions, commands));
  return { store, persistor: persistStore(store, parts, { ...stored, report }) };
}
