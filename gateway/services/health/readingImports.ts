/*
 * Tracks imports of a patient's past readings as timestamps in call.state.readingImports. An
 * import runs while its time lies ahead and is finished once that time is reached, so its status
 * follows from the clock. One route reports finished imports, and the other deletes them once the
 * patient has been informed.
 */
import { patientIdsOf } from '../../accounts.ts';
import { notYours } from '../../refusals.ts';
import type { PatientCall, Service } from '../../routers.ts';

const fields: Record<string, string> = {
  gl: 'historicalGlucoseSyncTimestamp',
  bm: 'historicalBmSyncTimestamp',
  bp: 'historicalBpSyncTimestamp',
  lp: 'historicalLipidSyncTimestamp',
};

const isFinished = (now: number, timestamp?: string) => !!timestamp && Date.parse(timestamp) <= now;

/**
 * The state of the imports of past readings from a hospital. A finished import keeps its time until the patient is
 * informed.
 */
export function getImportStatus({ state, now }: PatientCall, id: string) {
  const imports = state.readingImports[id] ?? {};
  const fieldNames = Object.values(fields);
  // With now at 12:00, a time of 12:05 gives the status true and no timestamp, while 11:55 gives
  // false and the timestamp. A field without an import gives false and no timestamp.
  return {
    historicalSyncStatus: Object.fromEntries(
      fieldNames.map(name => [
        name.replace('Timestamp', 'Status'),
        !!imports[name] && !isFinished(now, imports[name]),
      ]),
    ),
    historicalSyncTimestamp: Object.fromEntries(
      fieldNames.filter(name => isFinished(now, imports[name])).map(name => [name, imports[name]]),
    ),
  };
}

function getRequestedImports({ state, account, query, now }: PatientCall) {
  const { userId = '', timestampType = '' } = query;
  if (!patientIdsOf(account).includes(userId)) throw notYours();
  // Stores the empty object too, so that deletions made through imports reach the state.
  const imports = (state.readingImports[userId] ??= {});
  // Unknown codes are dropped: 'gl,xx' leaves the glucose field.
  const names = timestampType.split(',').flatMap(code => fields[code] ?? []);
  // Running imports are left out, so a reset can't delete one before it finishes.
  return { imports, names: names.filter(name => !imports[name] || isFinished(now, imports[name])) };
}

/** Past readings that a hospital has sent. Each import is stored until the patient is informed of it. */
export const readingImports: Service = ({ patients }, endpoints) => {
  const importsUrl = endpoints.HP_URL + endpoints.COMMON_HP_V2_CONST;
  patients.get(importsUrl + endpoints.GET_HISTORICAL_SYNC_TIMESTAMP, call => {
    const { imports, names } = getRequestedImports(call);
    return { body: Object.fromEntries(names.map(name => [name, imports[name] ?? null])) };
  });
  patients.put(importsUrl + endpoints.RESET_HISTORICAL_SYNC, call => {
    const { imports, names } = getRequestedImports(call);
    for (const name of names) delete imports[name];
    return {};
  });
};
