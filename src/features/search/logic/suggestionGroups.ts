import type { GlobalSuggestions, SuggestionGroup } from '../data/globalSearch';

/** Returns the groups that contain suggestions, in the order of their numeric keys. */
export const getSuggestionGroups = (answer: GlobalSuggestions) =>
  Object.entries(answer)
    .filter(([key, group]) => /^\d+$/.test(key) && group.suggestions?.length)
    .sort(([a], [b]) => Number(a) - Number(b))
    .map(([, group]) => group as Required<SuggestionGroup>);
