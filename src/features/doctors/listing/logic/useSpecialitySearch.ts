import { useSuggestions } from '@/components/search/useSuggestions';
import { searchText } from '@/components/sheets/searchText';
import { sendRequest } from '@/server/network/sendRequest';
import { getAutoSuggestionSearch } from '../../data/search';
import type { SpecialityItem } from '../../data/types';

const MIN_LENGTH = 3;

async function readSuggestedNames(q: string) {
  const suggestions = await sendRequest(getAutoSuggestionSearch, { params: { q } });
  return suggestions.filter(({ type }) => type === 'speciality').map(({ name }) => searchText(name));
}

/**
 * The specialities whose names contain the typed text. If there are none, those that the doctors' search suggests, which
 * also knows words such as "teeth".
 */
export function useSpecialitySearch(specialities: readonly SpecialityItem[] | undefined, typedText: string) {
  const text = searchText(typedText);
  const matches = specialities?.filter(({ name, display }) =>
    searchText(`${name} ${display ?? ''}`).includes(text),
  );
  const isUnknown = matches?.length === 0 && text.length >= MIN_LENGTH;
  const { suggestions, error, refetch } = useSuggestions(
    isUnknown ? typedText.trim() : null,
    readSuggestedNames,
  );
  const suggested =
    suggestions &&
    specialities?.filter(({ name, display }) =>
      [name, display].some(ownName => suggestions.rows.includes(searchText(ownName))),
    );
  /** `data` is undefined while the suggestions are loading. */
  return { data: isUnknown ? suggested : matches, error, refetch };
}
