import { Text, type TextProps } from 'react-native';
import { ESCAPE_CHAR } from '@/base/helpers/searchTexts';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useTokenizedTheme } from '@/base/theme/tokenized';

interface Props extends TextProps {
  text: string;
  /** Marked wherever they occur. Empty ones mark nothing. */
  words: readonly (string | undefined)[];
}

/** A text in which the searched words are marked. */
export function MarkedText({ text, words, ...given }: Props) {
  const { text: colours } = useTokenizedTheme();
  const shown = preventLineBreaks(text);
  // What is shown may have a blank that doesn't break where a usual one was typed.
  const sought = words.flatMap(word =>
    word?.trim() ? [word.trim().replace(ESCAPE_CHAR, '\\$&').replace(/\s+/g, '\\s')] : [],
  );
  const pieces = sought.length ? shown.split(new RegExp(`(${sought.join('|')})`, 'i')) : [shown];
  return (
    <Text {...given}>
      {pieces.map((piece, at) =>
        at % 2 ? (
          <Text key={at} style={{ color: colours.text_highlight_primary }}>
            {piece}
          </Text>
        ) : (
          piece
        ),
      )}
    </Text>
  );
}
