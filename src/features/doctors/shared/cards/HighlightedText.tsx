import { Text, type TextProps } from 'react-native';
import { ESCAPE_CHAR } from '@/base/helpers/searchTexts';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useTokenizedTheme } from '@/base/theme/tokenized';

interface Props extends TextProps {
  text: string;
  /** These texts are highlighted wherever they occur. Empty texts are ignored. */
  searchTerms: readonly (string | undefined)[];
}

/** A text with highlighted search terms. */
export function HighlightedText({ text, searchTerms, ...rest }: Props) {
  const { text: textColors } = useTokenizedTheme();
  const visibleText = preventLineBreaks(text);
  // The visible text may contain a non-breaking space where the user has typed a normal one.
  const patterns = searchTerms.flatMap(searchTerm =>
    searchTerm?.trim() ? [searchTerm.trim().replace(ESCAPE_CHAR, '\\$&').replace(/\s+/g, '\\s')] : [],
  );
  const pieces = patterns.length
    ? visibleText.split(new RegExp(`(${patterns.join('|')})`, 'i'))
    : [visibleText];
  return (
    <Text {...rest}>
      {pieces.map((piece, index) =>
        index % 2 ? (
          <Text key={index} style={{ color: textColors.text_highlight_primary }}>
            {piece}
          </Text>
        ) : (
          piece
        ),
      )}
    </Text>
  );
}
