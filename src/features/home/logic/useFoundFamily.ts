import { useSelector } from 'react-redux';
import { store } from '@/base/store/handle';
import { sessionCreators } from '@/base/store/slices/session';
import { signedInAccount } from '@/base/store/patient';
import type { RootState } from '@/base/store/state';
import { phoneOf } from '@/features/person/data/profileList';
import { familyMember } from '@/features/person/data/profiles';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest, isDropped } from '@/server/network/wrapper';

const decision = ({ app }: RootState) => app.AppReducer.userData.showLinkedProfiles;
const decide = (isOffered: boolean) =>
  void store.dispatch(sessionCreators.setShowLinkedProfiles(String(isOffered)));

async function callAssociatedProfilesFoundAPI(mobile: string) {
  try {
    const { body = [] } = await sendRequest(familyMember, { mobile, showLoader: false });
    if (decision(store.getState()) === null) decide(body.length > 0);
    return body;
  } catch (error) {
    // After a change of person nothing is decided for the next one.
    if (!isDropped(error)) decide(false);
    throw error;
  }
}

/** People whom our hospitals know by the account's number, until somebody has said whether they are relatives. */
export function useFoundFamily() {
  const user = useSelector(signedInAccount);
  const isSettled = useSelector((state: RootState) => decision(state) === 'false');
  const found = useQuery(user.userId && !isSettled ? phoneOf(user) : null, callAssociatedProfilesFoundAPI);
  return { found: found.data ?? [], dismiss: () => decide(false) };
}
