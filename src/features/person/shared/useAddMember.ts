import { useNavigation } from '@react-navigation/native';
import { callFamilyMemberSuggestionsAPI } from '../logic/familySuggestions';
import { store } from '@/base/store/handle';
import { useAct } from '@/server/network/useAct';
import { familyMember } from '../data/profiles';
import type { AddedFrom } from '../logic/addedFrom';

interface From extends AddedFrom {
  /** From the pages of the account: several people can be linked at once, each with a relationship. */
  fromZekoFlow?: boolean;
}

/** Begins to add somebody to the family: with those whom the hospital knows by the account's number, if there are any. */
export function useAddMember({ analyticsData, ...from }: From) {
  const navigation = useNavigation();
  return useAct(() =>
    callFamilyMemberSuggestionsAPI(
      store.getState().userReducer.loggedInUser,
      familyMember,
      // Whoever has gone elsewhere meanwhile isn't led away from there.
      { navigate: (...to) => navigation.isFocused() && navigation.navigate(...to) },
      from,
      analyticsData,
    ),
  );
}
