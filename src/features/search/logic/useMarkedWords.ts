import { useText } from '@/base/texts/text';

/** What stands in a title to tell the kinds of results apart. */
const HIGHLIGHT_EXTRA_WORDS = ['TeleSearch.doctors', 'TeleSearch.specialities'] as const;

/** What is marked in the results of a search. */
export function useMarkedWords(term: string) {
  const t = useText();
  return [term, ...HIGHLIGHT_EXTRA_WORDS.map(word => t(word))];
}
