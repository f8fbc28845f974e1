import { resetOnLeave, type Owner, type StatePart } from './parts';
import { createSignalAction, emptySlot, createSlotReducers, type ActionEnvelope } from './signals';

/** The fields of a declared server request that the store needs. */
export interface DeclaredRequest {
  command: string;
  /** The name of its signals, unless it is the command's name followed by `_API`. */
  signal?: string;
  slot?: string;
  owner?: Owner;
  vital?: boolean;
  isValid?(storedData: unknown): boolean;
}

/**
 * Runs when a command is dispatched. `replaced` is aborted when a newer command of the same name replaces this one:
 * then the result is ignored.
 */
export interface Worker {
  /** With 'latest', a newer command of the same name replaces the older one. */
  take: 'latest' | 'every';
  run: (action: ActionEnvelope, replaced: AbortSignal) => unknown;
}

export interface Declaration {
  /** The top-level keys of the store that contain its slots. */
  keys: readonly string[];
  rows: Readonly<Record<string, DeclaredRequest>>;
  /** Creates the worker of a row, if the row has one. */
  createWorker: (name: string) => Worker | undefined;
}

/**
 * The requests of all loaded modules, the newest first, since a module that is loaded again replaces its older version.
 * Rows are only read when a command or signal needs them, so that many rows don't slow down the start.
 */
export const declarations: Declaration[] = [];

export const addDeclaration = (declaration: Declaration) => void declarations.unshift(declaration);

/** The name of a request's signals. */
export const getSignalName = ({ signal, command }: DeclaredRequest) =>
  signal ?? (command.endsWith('_API') ? command : `${command}_API`);

/** The worker of a command, by the command's name. */
export function findWorker(command: string): Worker | undefined {
  for (const { rows, createWorker } of declarations)
    for (const name in rows) if (rows[name]!.command === command) return createWorker(name);
  return undefined;
}

/** The slots that a request writes to, by the name of the request's signals. */
export function getSlotsOfSignal(signal: string): StatePart[] {
  for (const { rows, keys } of declarations) {
    const matchingRows = Object.values(rows).filter(row => row.slot && getSignalName(row) === signal);
    if (!matchingRows.length) continue;
    return matchingRows.flatMap(({ slot, owner = 'account', vital }) => {
      const part = {
        initial: emptySlot,
        on: createSlotReducers(createSignalAction(signal)),
        reset: resetOnLeave(owner, emptySlot),
        owner,
        vital,
      };
      return keys.map(key => ({ ...part, path: [key, slot!] }));
    });
  }
  return [];
}

/**
 * Checks a stored answer with the `isValid` of its request. Answers of modules that aren't loaded yet count as valid.
 */
export function isValidAnswer([key, slot]: readonly string[], storedData: unknown) {
  for (const { keys, rows } of declarations)
    for (const name in rows)
      if (rows[name]!.slot === slot && keys.includes(key!))
        return rows[name]!.isValid?.(storedData) !== false;
  return true;
}
