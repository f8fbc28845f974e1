import { patientIdsOf } from '../../accounts.ts';
import type { PatientCall, Service } from '../../routers.ts';
import { notYours } from '../../refusals.ts';

const fields: Record<string, string> = {
  gl: 'historicalGlucoseSyncTimestamp',
  bm: 'historicalBmSyncTimestamp',
  bp: 'historicalBpSyncTimestamp',
  lp: 'historicalLipidSyncTimestamp',
};

const isOver = (now: number, timestamp?: string) => !!timestamp && Date.parse(timestamp) <= now;

/**
 * How far past readings have come in from the hospital. A finished import keeps its time until the patient has been
 * told.
 */
export function importsOf({ state, now }: PatientCall, id: string) {
  const imports = state.readingImports[id] ?? {};
  const all = Object.values(fields);
  return {
    historicalSyncStatus: Object.fromEntries(
      all.map(name => [name.replace('Timestamp', 'Status'), !!imports[name] && !isOver(now, imports[name])]),
    ),
    historicalSyncTimestamp: Object.fromEntries(
      all.filter(name => isOver(now, imports[name])).map(name => [name, imports[name]]),
    ),
  };
}

function wantedOf({ state, account, query, now }: PatientCall) {
  const { userId = '', timestampType = '' } = query;
  if (!patientIdsOf(account).includes(userId)) throw notYours();
  const imports = (state.readingImports[userId] ??= {});
  const names = timestampType.split(',').flatMap(code => fields[code] ?? []);
  return { imports, names: names.filter(name => !imports[name] || isOver(now, imports[name])) };
}

/** Readings of former years that a hospital has handed over, until their patient has heard of them. */
export const readingImports: Service = ({ patients }, at) => {
  const address = at.HP_URL + at.COMMON_HP_V2_CONST;
  patients.get(address + at.GET_HISTORICAL_SYNC_TIMESTAMP, call => {
    const { imports, names } = wantedOf(call);
    return { body: Object.fromEntries(names.map(name => [name, imports[name] ?? null])) };
  });
  patients.put(address + at.RESET_HISTORICAL_SYNC, call => {
    const { imports, names } = wantedOf(call);
    for (const name of names) delete imports[name];
    return {};
  });
};
