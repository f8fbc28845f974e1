import { getQuery } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get, put } from '@/server/network/send';

/** The kinds of past readings that a hospital hands over: the service's code, and the name in the fields below. */
const kinds = { gl: 'Glucose', bm: 'Bm', bp: 'Bp', lp: 'Lipid' } as const;
export type ImportKind = keyof typeof kinds;
type Name = (typeof kinds)[ImportKind];

interface Wanted {
  userId: string;
  /** Codes with commas between them. */
  timestampType: string;
}
/** When the import of each kind has finished, until the person has been told of it. */
export type FinishedImports = Partial<Record<`historical${Name}SyncTimestamp`, string | null>>;
/** How far the hospital has handed over somebody's past readings. */
export interface Imports {
  historicalSyncStatus?: Partial<Record<`historical${Name}SyncStatus`, boolean>>;
  historicalSyncTimestamp?: FinishedImports;
}

const at = (path: string, wanted: Wanted) =>
  `${EndpointConst.HP_URL}${EndpointConst.COMMON_HP_V2_CONST}${path}${getQuery({
    ...wanted,
    userId: encodeURIComponent(wanted.userId),
  })}`;

const imports = defineRequests('velmocore', {
  getHistoricalSyncTimestamp: {
    command: 'GET_HISTORICAL_SYNC_TIMESTAMP',
    slot: 'getHistoricalSyncTimestamp',
    send: (wanted: Wanted, token): Promise<{ body?: FinishedImports }> =>
      get(at(EndpointConst.GET_HISTORICAL_SYNC_TIMESTAMP, wanted), token),
  },
  /** Marks these imports as told, so that nobody is told twice. */
  resetHistoricalSync: {
    command: 'RESET_HISTORICAL_SYNC',
    slot: 'resetHistoricalSync',
    send: (wanted: Wanted, token): Promise<unknown> =>
      put(at(EndpointConst.RESET_HISTORICAL_SYNC, wanted), token, wanted),
  },
});

export const { getHistoricalSyncTimestamp, resetHistoricalSync } = imports.commands;

export const ALL_KINDS = Object.keys(kinds).join(',');

/** The codes of the finished imports, with commas between them. */
export const finishedKinds = (found: FinishedImports = {}) =>
  Object.entries(kinds)
    .filter(([, name]) => found[`historical${name}SyncTimestamp`])
    .map(([code]) => code)
    .join(',');

/** Whether readings of a kind are still being imported, and when that finished. */
export const importOf = (kind: ImportKind, { historicalSyncStatus, historicalSyncTimestamp }: Imports) => ({
  isRunning: !!historicalSyncStatus?.[`historical${kinds[kind]}SyncStatus`],
  finished: historicalSyncTimestamp?.[`historical${kinds[kind]}SyncTimestamp`] ?? undefined,
});
