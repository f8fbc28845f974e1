import { store } from '@/base/store/handle';
import { actFor } from '@/features/person/data/family';
import { holderOf } from '@/features/person/shared/holderOf';

/** What tells of the account holder leads to the account holder's health, whoever of the family was in use. */
export function actForHolder() {
  const { loggedInUser } = store.getState().userReducer;
  const holder = holderOf(loggedInUser);
  if (holder && loggedInUser.selectedUser.userId !== holder.id) actFor(holder);
}
