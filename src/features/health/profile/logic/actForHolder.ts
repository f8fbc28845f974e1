import { store } from '@/base/store/handle';
import { accountHolder, patientInUse } from '@/base/store/patient';
import { putInUse } from '@/features/person/data/family';

/** Puts the account holder in use, before a screen opens that is about the holder's health. */
export function actForHolder() {
  const state = store.getState();
  const holder = accountHolder(state);
  if (holder && patientInUse(state) !== holder.id) putInUse(holder);
}
