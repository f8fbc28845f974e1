import { Text, type StyleProp, type TextStyle } from 'react-native';

/** What may stand between two "**" markers. With anything else in it, "**12.5**" say, a text keeps its asterisks. */
const marked = /\*\*([\p{L}\p{M}\p{N} \u00a0\u200e\u200f\u2066-\u2069%_]+)\*\*/u;

/** The pieces of a text, those between "**" markers drawn in the bold style. */
export const renderBoldText = (text: string | null | undefined, boldStyle: StyleProp<TextStyle>) =>
  text
    ?.split(marked)
    .map((piece, index) =>
      index % 2 ? (
        <Text key={index} style={boldStyle}>
          {piece}
        </Text>
      ) : (
        piece
      ),
    )
    .filter(Boolean);

/** A run of a text with light markup, for the caller to draw. */
export interface TextPart {
  text: string;
  isBold: boolean;
  /** Counts the bold parts from 0. */
  boldTextIndex?: number;
}

/** "Pay **2%** less" and "Pay <b>2%</b> less" in their plain and bold parts. */
export function getFormattedTextParts(text?: string | null): TextPart[] {
  if (!text) return [];
  // After each plain piece come the texts of both kinds of markers, of which one is undefined.
  return text.split(/<b>(.*?)<\/b>|\*\*(.*?)\*\*/s).flatMap((piece, index): TextPart[] => {
    if (index % 3 === 0) return piece ? [{ text: piece, isBold: false }] : [];
    return piece === undefined ? [] : [{ text: piece, isBold: true, boldTextIndex: Math.floor(index / 3) }];
  });
}
