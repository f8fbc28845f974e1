import { slices } from '@/app/start/data';
import { declarations, signalOf } from '@/base/store/declarations';
import { store } from '@/base/store/handle';
import { endSession } from '@/base/store/parts';
import { createPartsInUse } from '@/base/store/partsInUse';
import { activePatientId } from '@/base/store/patient';
import { createRootReducer } from '@/base/store/reducer';
import { createSignalAction } from '@/base/store/signals';
import type { RootState } from '@/base/store/state';

/** Of the address `forgetUser` keeps the area alone. Whose push messages have to end, the server may not know yet. */
const apart = ['userReducer.epharmacyUserAddress', 'pushRegistration.leaving'];

/** The store as it would be if the session ended now. */
function afterSession() {
  const parts = createPartsInUse(slices);
  for (const row of declarations.flatMap(({ rows }) => Object.values(rows)))
    if (row.slot) parts.changedBy(createSignalAction(signalOf(row)).SUCCESS);
  return createRootReducer<RootState>(parts, activePatientId)(store.getState(), endSession());
}

/** The fields and slots of the store that would still tell of the signed-in person after the session. */
export function outlivingFields() {
  // Some tests hold a state of their own, without anybody in it.
  const state: Partial<RootState> = store.getState();
  const mobileNumber = state.userReducer?.loggedInUser?.mobileNumber;
  if (!mobileNumber) return [];
  // The ids of a family hold the number of its account, too.
  const trace = mobileNumber.replace(/\D/g, '');
  return Object.entries(afterSession()).flatMap(([key, fields]) =>
    Object.entries(fields as object)
      .filter(([name, value]) => !apart.includes(`${key}.${name}`) && JSON.stringify(value)?.includes(trace))
      .map(([name]) => `${key}.${name}`),
  );
}
