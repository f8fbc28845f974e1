import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, put } from '@/server/network/send';
import { getQuery } from '@/server/network/url';

/** The kinds of past readings that a hospital sends: the service's code, and the name that the fields below contain. */
const kinds = { gl: 'Glucose', bm: 'Bm', bp: 'Bp', lp: 'Lipid' } as const;
export type ImportKind = keyof typeof kinds;
type KindName = (typeof kinds)[ImportKind];

interface ImportParams {
  userId: string;
  /** Codes, separated by commas. */
  timestampType: string;
}
/** When the import of each kind was completed. Reset after the user has been told. */
export type FinishedImports = Partial<Record<`historical${KindName}SyncTimestamp`, string | null>>;
/** The progress of importing a patient's past readings from the hospital. */
export interface ImportProgress {
  historicalSyncStatus?: Partial<Record<`historical${KindName}SyncStatus`, boolean>>;
  historicalSyncTimestamp?: FinishedImports;
}

const getUrl = (path: string, params: ImportParams) =>
  `${EndpointConst.HP_URL}${EndpointConst.COMMON_HP_V2_CONST}${path}${getQuery({
    ...params,
    userId: encodeURIComponent(params.userId),
  })}`;

const imports = defineRequests('velmocore', {
  getHistoricalSyncTimestamp: {
    command: 'GET_HISTORICAL_SYNC_TIMESTAMP',
    slot: 'getHistoricalSyncTimestamp',
    send: (params: ImportParams, token): Promise<{ body?: FinishedImports }> =>
      get(getUrl(EndpointConst.GET_HISTORICAL_SYNC_TIMESTAMP, params), token),
  },
  /** Marks these imports as announced, so that the user isn't told again. */
  resetHistoricalSync: {
    command: 'RESET_HISTORICAL_SYNC',
    slot: 'resetHistoricalSync',
    send: (params: ImportParams, token): Promise<unknown> =>
      put(getUrl(EndpointConst.RESET_HISTORICAL_SYNC, params), token, params),
  },
});

export const { getHistoricalSyncTimestamp, resetHistoricalSync } = imports.commands;

export const ALL_KINDS = Object.keys(kinds).join(',');

/** The codes of the completed imports, separated by commas. */
export const finishedKinds = (imports: FinishedImports = {}) =>
  Object.entries(kinds)
    .filter(([, name]) => imports[`historical${name}SyncTimestamp`])
    .map(([code]) => code)
    .join(',');

/** Whether readings of a kind are still being imported, and when the import was completed. */
export const getImportStatus = (
  kind: ImportKind,
  { historicalSyncStatus, historicalSyncTimestamp }: ImportProgress,
) => ({
  isRunning: !!historicalSyncStatus?.[`historical${kinds[kind]}SyncStatus`],
  finished: historicalSyncTimestamp?.[`historical${kinds[kind]}SyncTimestamp`] ?? undefined,
});
