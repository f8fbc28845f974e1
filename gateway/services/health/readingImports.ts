import { patientIdsOf } from '../../accounts.ts';
import type { PatientCall, Service } from '../../doors.ts';
import { notYours } from '../../refusals.ts';

const fields: Record<string, string> = {
  gl: 'historicalGlucoseSyncTimestamp',
  bm: 'historicalBmSyncTimestamp',
  bp: 'historicalBpSyncTimestamp',
  lp: 'historicalLipidSyncTimestamp',
};

function wantedOf({ state, account, query }: PatientCall) {
  const { userId = '', timestampType = '' } = query;
  if (!patientIdsOf(account).includes(userId)) throw notYours();
  const imports = (state.readingImports[userId] ??= {});
  return { imports, names: timestampType.split(',').flatMap(code => fields[code] ?? []) };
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
