import { getQuery } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { requests } from '@/server/network/requests';
import { get, put } from '@/server/network/send';

/** The kinds of past readings that a hospital hands over, each by the time at which the last of them came. */
const kinds = {
  gl: 'historicalGlucoseSyncTimestamp',
  bm: 'historicalBmSyncTimestamp',
  bp: 'historicalBpSyncTimestamp',
  lp: 'historicalLipidSyncTimestamp',
} as const;

interface Wanted {
  userId: string;
  /** Codes with commas between them. */
  timestampType: string;
}
export type FinishedImports = Partial<Record<(typeof kinds)[keyof typeof kinds], string | null>>;

const at = (path: string, wanted: Wanted) =>
  `${EndpointConst.HP_URL}${EndpointConst.COMMON_HP_V2_CONST}${path}${getQuery({
    ...wanted,
    userId: encodeURIComponent(wanted.userId),
  })}`;

const imports = requests('velmocore', {
  getHistoricalSyncTimestamp: {
    command: 'GET_HISTORICAL_SYNC_TIMESTAMP',
    signal: 'GET_HISTORICAL_SYNC_TIMESTAMP_API',
    slot: 'getHistoricalSyncTimestamp',
    send: (wanted: Wanted, token): Promise<{ body?: FinishedImports }> =>
      get(at(EndpointConst.GET_HISTORICAL_SYNC_TIMESTAMP, wanted), token),
  },
  /** Whoever has been told isn't told again. */
  resetHistoricalSync: {
    command: 'RESET_HISTORICAL_SYNC',
    signal: 'RESET_HISTORICAL_SYNC_API',
    slot: 'resetHistoricalSync',
    send: (wanted: Wanted, token): Promise<unknown> =>
      put(at(EndpointConst.RESET_HISTORICAL_SYNC, wanted), token, wanted),
  },
});

export const { getHistoricalSyncTimestamp, resetHistoricalSync } = imports.commands;

export const ALL_KINDS = Object.keys(kinds).join(',');

/** The codes of those that have come, with commas between them. */
export const finishedKinds = (found: FinishedImports = {}) =>
  Object.entries(kinds)
    .filter(([, field]) => found[field])
    .map(([code]) => code)
    .join(',');
