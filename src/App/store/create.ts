/*
 * Builds the store from its parts, starts the workers and ties the store to the device's storage.
 * Reducer and persistence get the same parts, so what is stored matches what is held.
 */
import { configureStore } from '@reduxjs/toolkit';
import createSagaMiddleware from 'redux-saga';
import type { TextFile } from '@/platform/storage/types';
import type { Store } from './handle';
import { patientInUse } from './patient';
import { createRootReducer, type StatePart } from './parts';
import { persistStore } from './persist';
import type { Migration } from './storedEntries';
import { serveCommands, type Worker } from './workers';

interface Options {
  parts: readonly StatePart[];
  workers: readonly Worker[];
  open: () => Promise<TextFile>;
  migrations?: readonly Migration[];
  report?: (error: unknown, type: string) => void;
}

export function createAppStore({ parts, workers, open, migrations, report = () => {} }: Options) {
  const saga = createSagaMiddleware();
  const store = configureStore({
    reducer: createRootReducer(parts, patientInUse) as any,
    // Replaces the toolkit's default middleware, so there are no thunks and no development checks
    // for mutated or unserializable values.
    middleware: () => [saga] as any,
    // The batching enhancer could put off telling subscribers about actions marked for it.
    enhancers: getDefaultEnhancers => getDefaultEnhancers({ autoBatch: false }),
    devTools: false,
  }) as Store;
  // Possible only after configureStore has mounted the middleware; redux-saga throws when run
  // earlier.
  saga.run(serveCommands, workers, report);
  return { store, persistor: persistStore(store, { parts, open, migrations, report }) };
}
