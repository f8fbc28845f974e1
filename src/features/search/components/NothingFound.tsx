import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { SearchImages } from '@/base/pictures/searchImages';
import { useText } from '@/base/texts/text';

/** Why nothing stands under the search field: too little is typed, or nothing fits. */
export function NothingFound({ isTooShort }: { isTooShort?: boolean }) {
  const t = useText();
  return (
    <PlaceholderView
      image={SearchImages.NO_SEARCH_FOUND}
      title={t(isTooShort ? 'Search.NoSearchResultForLessChar' : 'Search.noResultsFound')}
      description={t(isTooShort ? 'Search.EnterMoreChar' : 'Search.noResultsFoundDesc')}
    />
  );
}
