import { useNavigation } from '@react-navigation/native';
import { callFamilyMemberSuggestionsAPI } from '../logic/familySuggestions';
import { store } from '@/base/store/handle';
import { useMutation } from '@/server/network/useMutation';
import { familyMember } from '../data/profiles';
import type { AddedFrom } from '../logic/addedFrom';

interface From extends AddedFrom {
  /** Set on the pages of the account: several people can be linked at once, each with a relationship. */
  fromZekoFlow?: boolean;
}

/**
 * Begins to add a member to the family. If the hospital has people under the account's mobile number, they are offered
 * first.
 */
export function useAddMember({ analyticsData, ...from }: From) {
  const navigation = useNavigation();
  return useMutation(() =>
    callFamilyMemberSuggestionsAPI(
      store.getState().userReducer.loggedInUser,
      familyMember,
      // If the user has left the screen meanwhile, no other one opens.
      { navigate: (...to) => navigation.isFocused() && navigation.navigate(...to) },
      from,
      analyticsData,
    ),
  );
}
