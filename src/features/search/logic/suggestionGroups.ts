import type { GlobalSuggestions, SuggestionGroup } from '../data/globalSearch';
import { moduleOf } from './searchModules';

/** The groups that have something to show, in the order of their numbers. */
export const groupsOf = (answer: GlobalSuggestions) =>
  Object.entries(answer)
    .filter(([key, group]) => /^\d+$/.test(key) && group.suggestions?.length && moduleOf(group.moduleType))
    .sort(([a], [b]) => Number(a) - Number(b))
    .map(([, group]) => group as Required<SuggestionGroup>);
