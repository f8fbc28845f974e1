import { SEARCH_TYPE } from '@/base/helpers/businessLines';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { getGlobalSearchAutoSuggestion } from '../data/globalSearch';
import { moduleOf } from './searchModules';
import { groupsOf } from './suggestionGroups';

/** The modules whose results have their own lists on the page. */
const listed: readonly unknown[] = [SEARCH_TYPE.TELECONSULTATION, SEARCH_TYPE.EPHARMACY];

/** What else the application has for a text than doctors and products. Nothing is asked unless it is wanted. */
export function useOtherSides(text: string, isWanted: boolean) {
  const { data = [], isLoading } = useQuery(isWanted ? text.trim() : null, async q =>
    groupsOf(await sendRequest(getGlobalSearchAutoSuggestion, { params: { q } })).filter(
      ({ moduleType }) => !listed.includes(moduleOf(moduleType)?.code),
    ),
  );
  return { groups: data, total: data.flatMap(({ suggestions }) => suggestions).length, isLoading };
}

export type OtherSides = ReturnType<typeof useOtherSides>;
