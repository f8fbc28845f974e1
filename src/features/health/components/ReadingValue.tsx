/*
 * Chooses between two layouts with isComment: a comment is a text that can wrap, and a measurement
 * goes into LeftToRight.
 */
import { StyleSheet, Text, type TextStyle } from 'react-native';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { LeftToRight } from '@/components/fields/LeftToRight';
import type { Reading } from '../data/readings';
import { isComment } from '../logic/readingDisplay';

interface Props {
  reading: Reading;
  /**
   * The text to show. The reading itself only decides the layout.
   */
  value: string;
  style: TextStyle;
}

/** A measured value, or the laboratory's comment, which can take several lines. */
export const ReadingValue = ({ reading, value, style }: Props) =>
  isComment(reading) ? (
    <Text style={[style, styles.comment]}>{preventLineBreaks(value)}</Text>
  ) : (
    <LeftToRight>
      <Text style={style}>{value}</Text>
    </LeftToRight>
  );

/**
 * React Native doesn't shrink items by default, so a long comment in a row would overflow.
 */
const styles = StyleSheet.create({ comment: { flexShrink: 1 } });
