import { SEARCH_TYPE } from '@/base/helpers/businessLines';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { getGlobalSearchAutoSuggestion } from '../data/globalSearch';
import { getSearchModule } from './searchModules';
import { getSuggestionGroups } from './suggestionGroups';

/** The modules whose results have lists of their own on the page. */
const separatelyShown: readonly unknown[] = [SEARCH_TYPE.TELECONSULTATION, SEARCH_TYPE.EPHARMACY];

/** Returns what the app finds for a text besides doctors and the pharmacy's products. */
export function useOtherModules(text: string, isEnabled: boolean) {
  const { data = [], isFetching } = useQuery(isEnabled ? text.trim() : null, async q =>
    getSuggestionGroups(await sendRequest(getGlobalSearchAutoSuggestion, { params: { q } })).filter(
      ({ moduleType }) => !separatelyShown.includes(getSearchModule(moduleType)?.code),
    ),
  );
  return { groups: data, total: data.flatMap(({ suggestions }) => suggestions).length, isFetching };
}

export type OtherModules = ReturnType<typeof useOtherModules>;
