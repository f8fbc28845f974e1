import type { GlobalSuggestions, SuggestionGroup } from '../data/globalSearch';
import { getSearchModule } from './searchModules';

/** Returns the groups that contain suggestions, in the order of their numeric keys. */
export const getSuggestionGroups = (answer: GlobalSuggestions) =>
  Object.entries(answer)
    .filter(
      ([key, group]) => /^\d+$/.test(key) && group.suggestions?.length && getSearchModule(group.moduleType),
    )
    .sort(([a], [b]) => Number(a) - Number(b))
    .map(([, group]) => group as Required<SuggestionGroup>);
