import { useSelector } from 'react-redux';
import { useKept } from '@/base/navigation/useKept';
import { loggedInUserSelector } from '@/base/store/slices/userPreferences';

/** Somebody of the account: who signed in, until another one is chosen. */
export function useMember(first?: string) {
  const { userId, userProfileList } = useSelector(loggedInUserSelector());
  const [chosen, setChosen] = useKept('member', first);
  const find = (id?: string) => userProfileList.find(({ resource }) => resource.id === id)?.resource;
  const patient = find(chosen) ?? find(userId);
  return { patient, choose: ({ id }: { id?: string }) => setChosen(id) };
}
