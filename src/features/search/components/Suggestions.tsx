import { SearchImages } from '@/base/pictures/searchImages';
import type { GlobalSuggestion, SuggestionGroup } from '../data/globalSearch';
import { searchItemTypes, type SearchItemType } from '../logic/searchItemTypes';
import { SuggestionRow } from './SuggestionRow';

interface Props {
  group: Required<SuggestionGroup>;
  /** The text that the user typed. */
  text: string;
  open: (suggestion: GlobalSuggestion, group: SuggestionGroup) => void;
}

/** The suggestions from one module of the app. */
export const Suggestions = ({ group, text, open }: Props) =>
  group.suggestions.map((suggestion, index) => (
    <SuggestionRow
      // Several sizes of one product have the same URL.
      key={index}
      picture={
        suggestion.image ??
        searchItemTypes[suggestion.type as SearchItemType]?.picture ??
        SearchImages.SPECIALITY
      }
      title={suggestion.title}
      subTitle={suggestion.subTitle}
      isRx={suggestion.isRxProduct}
      searchTerms={[text]}
      onPress={() => open(suggestion, group)}
    />
  ));
