import type { Task } from 'redux-saga';
import { call, cancel, fork, select, take } from 'redux-saga/effects';
import { ERROR_ANALYTICS } from '@/base/constants/errors';
import { workerFor, type Worker } from './declarations';
import { personInUse } from './patient';
import { commandIn, type ActionEnvelope } from './signals';
import type { Work } from './work';

type Report = (error: unknown, type: string) => void;

/** A sender that waits for the end of a command. */
interface Waiter {
  onFailure?: (error: object) => void;
  onDropped?: () => void;
}
const waiterOf = ({ data }: ActionEnvelope) => data as Waiter | undefined;

type Load = () => Promise<unknown>;

/** By the name of a command: loads the module that declares it. */
export type Modules = Readonly<Record<string, Load>>;

interface Served {
  modules: Modules;
  /** Loads all modules that declare requests, for a command that none of the loaded ones knows. */
  others?: Load;
  /** Whether the store itself does what an action of this type says. */
  isDone: (type: string) => boolean;
  report: Report;
}

/**
 * One listener for all commands. A newer command ends an older one of the same name, unless its sender waits for the
 * answer, as `onDropped` shows.
 */
export function* serveCommands({ modules, others, isDone, report }: Served) {
  const latest = new Map<string, Task>();
  /** How many commands of a name wait for their module. */
  const waiting = new Map<string, number>();

  /** An error that a worker lets through ends that worker alone, not the listener that serves all others. */
  function* guarded(work: Worker['work'], action: ActionEnvelope): Work {
    try {
      yield call(work, action);
    } catch (error) {
      report(error, action.type);
    }
  }

  function* serve(worker: Worker, action: ActionEnvelope) {
    const older = latest.get(action.type);
    if (older?.isRunning()) yield cancel(older);
    const task: Task = yield fork(guarded, worker.work, action);
    if (worker.serve === 'latest' && !waiterOf(action)?.onDropped) latest.set(action.type, task);
  }

  /** In a browser the module comes over the network: it may take a while, or not come at all. */
  function* loadAndServe(load: Load, action: ActionEnvelope): Work {
    const name = commandIn(action.type)!;
    const person: string = yield select(personInUse);
    waiting.set(name, (waiting.get(name) ?? 0) + 1);
    try {
      yield call(load);
    } catch {
      // If no other module has declared the worker meanwhile, the failure is reported below.
    }
    waiting.set(name, waiting.get(name)! - 1);
    const worker = workerFor(name);
    if (!worker) waiterOf(action)?.onFailure?.({ errorCode: ERROR_ANALYTICS.NETWORK_ERR });
    else if (person && person !== (yield select(personInUse))) waiterOf(action)?.onDropped?.();
    else yield* serve(worker, action);
  }

  while (true) {
    const action: ActionEnvelope = yield take(({ type }: ActionEnvelope) => commandIn(type) !== undefined);
    const name = commandIn(action.type)!;
    const worker = workerFor(name);
    // A command never overtakes an older one that still waits for the module.
    if (worker && !waiting.get(name)) yield* serve(worker, action);
    else {
      const load = modules[name] ?? (isDone(action.type) ? undefined : others);
      if (load) yield fork(guarded, sent => loadAndServe(load, sent), action);
    }
  }
}
