import { store } from '@/base/store/handle';
import { accountHolder, patientInUse } from '@/base/store/patient';
import { putInUse } from '@/features/person/data/family';

/** What tells of the account holder leads to the account holder's health, whoever of the family was in use. */
export function actForHolder() {
  const state = store.getState();
  const holder = accountHolder(state);
  if (holder && patientInUse(state) !== holder.id) putInUse(holder);
}
