import { SearchImages } from '@/base/pictures/searchImages';
import { useText } from '@/base/texts/text';
import { PlaceholderView } from '@/components/screen/PlaceholderView';

/** Explains an empty search: the text is too short, or nothing matches it. */
export function NoResults({ isTooShort }: { isTooShort?: boolean }) {
  const t = useText();
  return (
    <PlaceholderView
      image={SearchImages.NO_SEARCH_FOUND}
      title={t(isTooShort ? 'Search.NoSearchResultForLessChar' : 'Search.noResultsFound')}
      description={t(isTooShort ? 'Search.EnterMoreChar' : 'Search.noResultsFoundDesc')}
    />
  );
}
