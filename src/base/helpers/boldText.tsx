import { Text, type StyleProp, type TextStyle } from 'react-native';

/** The characters that are allowed between two "**" markers. Other texts, such as "**12.5**", keep their asterisks. */
const boldPattern = /\*\*([\p{L}\p{M}\p{N} \u00a0\u2003\u200e\u200f\u2066-\u2069%_]+)\*\*/u;

/** Splits a text at its "**" markers, and renders the parts between two markers in the bold style. */
export const renderBoldText = (text: string | null | undefined, boldStyle: StyleProp<TextStyle>) =>
  text
    ?.split(boldPattern)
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

/** One part of a text with simple markup, for the caller to render. */
export interface TextPart {
  text: string;
  isBold: boolean;
  /** The position among the bold parts, from 0. */
  boldTextIndex?: number;
}

/** Splits "Pay **2%** less" or "Pay <b>2%</b> less" into plain and bold parts. */
export function getFormattedTextParts(text?: string | null): TextPart[] {
  if (!text) return [];
  // Each plain part is followed by two matches, one for each kind of marker, of which one is undefined.
  return text.split(/<b>(.*?)<\/b>|\*\*(.*?)\*\*/s).flatMap((piece, index): TextPart[] => {
    if (index % 3 === 0) return piece ? [{ text: piece, isBold: false }] : [];
    return piece === undefined ? [] : [{ text: piece, isBold: true, boldTextIndex: Math.floor(index / 3) }];
  });
}
