import { useNavigation } from '@react-navigation/native';
import { store } from '@/base/store/store';
import { useMutation } from '@/server/network/useMutation';
import { familyMember } from '../data/profiles';
import type { AddMemberContext } from '../logic/addMemberContext';
import { callFamilyMemberSuggestionsAPI } from '../logic/familySuggestions';

interface Options extends AddMemberContext {
  /** Set on the account's pages, where several people can be linked at the same time, each with a relationship. */
  fromZekoFlow?: boolean;
}

/**
 * Returns a mutation that begins to add a member to the family. If the hospital has people under the account's mobile
 * number, the app offers these first.
 */
export function useAddMember({ analyticsData, ...context }: Options) {
  const navigation = useNavigation();
  return useMutation(() =>
    callFamilyMemberSuggestionsAPI(
      store.getState().userReducer.loggedInUser,
      familyMember,
      // If the user has left the screen meanwhile, no other one opens.
      { navigate: (...to) => navigation.isFocused() && navigation.navigate(...to) },
      context,
      analyticsData,
    ),
  );
}
