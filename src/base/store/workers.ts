import type { Middleware } from 'redux';
import { ERROR_ANALYTICS } from '@/base/constants/errors';
import { workerFor, type Worker } from './declarations';
import { activePersonKey } from './patient';
import { commandIn, type ActionEnvelope } from './signals';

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
 * Serves all commands. A newer one ends an older one of the same name, unless its sender waits for the answer, as
 * `onDropped` shows.
 */
export function serveCommands({ modules, others, isDone, report }: Served): Middleware {
  const latest = new Map<string, AbortController>();
  /** How many commands of a name wait for their module. */
  const waiting = new Map<string, number>();

  async function serve(worker: Worker, action: ActionEnvelope) {
    latest.get(action.type)?.abort();
    const replaced = new AbortController();
    if (worker.serve === 'latest' && !waiterOf(action)?.onDropped) latest.set(action.type, replaced);
    await worker.work(action, replaced.signal);
  }

  return ({ getState }) => {
    /** In a browser the module comes over the network: it may take a while, or not come at all. */
    async function loadAndServe(load: Load, action: ActionEnvelope) {
      const name = commandIn(action.type)!;
      const person = activePersonKey(getState());
      waiting.set(name, (waiting.get(name) ?? 0) + 1);
      try {
        await load();
      } catch {
        // If no other module has declared the worker meanwhile, the failure is reported below.
      }
      waiting.set(name, waiting.get(name)! - 1);
      const worker = workerFor(name);
      if (!worker) waiterOf(action)?.onFailure?.({ errorCode: ERROR_ANALYTICS.NETWORK_ERR });
      else if (person && person !== activePersonKey(getState())) waiterOf(action)?.onDropped?.();
      else await serve(worker, action);
    }

    async function obey(name: string, action: ActionEnvelope) {
      const worker = workerFor(name);
      // A command never overtakes an older one that still waits for the module.
      if (worker && !waiting.get(name)) return serve(worker, action);
      const load = modules[name] ?? (isDone(action.type) ? undefined : others);
      if (load) await loadAndServe(load, action);
    }

    return next => action => {
      const sent = action as ActionEnvelope;
      const done = next(action);
      const name = commandIn(sent.type);
      if (name !== undefined) obey(name, sent).catch(error => report(error, sent.type));
      return done;
    };
  };
}
