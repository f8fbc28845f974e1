import { useText } from '@/base/texts/text';

/** Words that the titles of results contain to tell their kinds apart. */
const HIGHLIGHT_EXTRA_WORDS = ['TeleSearch.doctors', 'TeleSearch.specialities'] as const;

/** Returns the words that are highlighted in search results. */
export function useHighlightedWords(term: string) {
  const t = useText();
  return [term, ...HIGHLIGHT_EXTRA_WORDS.map(word => t(word))];
}
