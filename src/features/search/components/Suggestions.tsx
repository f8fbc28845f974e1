import { SearchImages } from '@/base/pictures/searchImages';
import type { GlobalSuggestion, SuggestionGroup } from '../data/globalSearch';
import { foundKinds, type FoundKind } from '../logic/foundKinds';
import { SuggestionRow } from './SuggestionRow';

interface Props {
  group: Required<SuggestionGroup>;
  /** What was typed. */
  text: string;
  open: (suggestion: GlobalSuggestion, group: SuggestionGroup) => void;
}

/** What one side of the application has for a text. */
export const Suggestions = ({ group, text, open }: Props) =>
  group.suggestions.map(suggestion => (
    <SuggestionRow
      key={suggestion.url}
      picture={
        suggestion.image ?? foundKinds[suggestion.type as FoundKind]?.picture ?? SearchImages.SPECIALITY
      }
      title={suggestion.title}
      subTitle={suggestion.subTitle}
      isRx={suggestion.isRxProduct}
      words={[text]}
      onPress={() => open(suggestion, group)}
    />
  ));
