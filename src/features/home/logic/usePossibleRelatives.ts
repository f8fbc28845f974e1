import { useSelector } from 'react-redux';
import { signedInAccount } from '@/base/store/patient';
import { sessionCreators } from '@/base/store/slices/session';
import type { RootState } from '@/base/store/state';
import { store } from '@/base/store/store';
import { phoneOf } from '@/features/person/data/profileList';
import { familyMember } from '@/features/person/data/profiles';
import { sendRequest, isDropped } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';

const getOfferState = ({ app }: RootState) => app.AppReducer.userData.showLinkedProfiles;
const storeOfferState = (isOffered: boolean) =>
  void store.dispatch(sessionCreators.setShowLinkedProfiles(String(isOffered)));

async function fetchPossibleRelatives(mobile: string) {
  try {
    const { body = [] } = await sendRequest(familyMember, { mobile, showLoader: false });
    if (getOfferState(store.getState()) === null) storeOfferState(body.length > 0);
    return body;
  } catch (error) {
    // If another user has signed in meanwhile, this request decides nothing for them.
    if (!isDropped(error)) storeOfferState(false);
    throw error;
  }
}

/**
 * Returns people whom the hospitals know by the account's phone number. Returns nobody once the user has dismissed the
 * question whether they are relatives.
 */
export function usePossibleRelatives() {
  const user = useSelector(signedInAccount);
  const isDeclined = useSelector((state: RootState) => getOfferState(state) === 'false');
  const query = useQuery(user.userId && !isDeclined ? phoneOf(user) : null, fetchPossibleRelatives);
  return { people: query.data ?? [], dismiss: () => storeOfferState(false) };
}
