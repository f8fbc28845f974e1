import { Text, type TextProps } from 'react-native';
import { ESCAPE_CHAR } from '@/base/helpers/searchTexts';
import { useTokenizedTheme } from '@/base/theme/tokenized';

interface Props extends TextProps {
  text: string;
  /** Marked wherever they occur. Empty ones mark nothing. */
  words: readonly (string | undefined)[];
}

/** A text in which the searched words are marked. */
export function MarkedText({ text, words, ...given }: Props) {
  const { text: colours } = useTokenizedTheme();
  const sought = words.flatMap(word => (word?.trim() ? [word.trim().replace(ESCAPE_CHAR, '\\$&')] : []));
  const pieces = sought.length ? text.split(new RegExp(`(${sought.join('|')})`, 'i')) : [text];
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
