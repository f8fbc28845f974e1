import { slices } from '@/app/start/data';
import { declarations, getSignalName } from '@/base/store/declarations';
import { endSession } from '@/base/store/parts';
import { activePatientId } from '@/base/store/patient';
import { createRootReducer } from '@/base/store/reducer';
import { createSignalAction } from '@/base/store/signals';
import type { RootState } from '@/base/store/state';
import { store } from '@/base/store/store';
import { createStoreParts } from '@/base/store/storeParts';

// `forgetUser` keeps only the area of the address. The server may not know yet whose push messages have to end.
const allowedFields = ['userReducer.epharmacyUserAddress', 'pushRegistration.leaving'];

/** The state of the store if the session ended now. */
function stateAfterSession() {
  const parts = createStoreParts(slices);
  for (const row of declarations.flatMap(({ rows }) => Object.values(rows)))
    if (row.slot) parts.getPartsChangedBy(createSignalAction(getSignalName(row)).SUCCESS);
  return createRootReducer<RootState>(parts, activePatientId)(store.getState(), endSession());
}

/** The fields and slots of the store that would still contain data of the signed-in user after the session. */
export function outlivingFields() {
  // Some tests use a store state of their own, without a user.
  const state: Partial<RootState> = store.getState();
  const mobileNumber = state.userReducer?.loggedInUser?.mobileNumber;
  if (!mobileNumber) return [];
  // The ids of family members contain the account's phone number, too.
  const phoneDigits = mobileNumber.replace(/\D/g, '');
  return Object.entries(stateAfterSession()).flatMap(([key, fields]) =>
    Object.entries(fields as object)
      .filter(
        ([name, value]) =>
          !allowedFields.includes(`${key}.${name}`) && JSON.stringify(value)?.includes(phoneDigits),
      )
      .map(([name]) => `${key}.${name}`),
  );
}
