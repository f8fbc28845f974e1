/*
 * Lays out a slide's title and optional subtitle in a column that covers 70% of the width, and
 * passes both strings to the text elements unchanged. The flags decide where the column sits, how
 * tight it is and how large the title is. Subtitle and arrow share a row, so without a subtitle
 * there is no arrow either.
 */
import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { isRTL } from '@/base/texts/language';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';
import type { ContentItem } from '../logic/components';

interface Props {
  slide: ContentItem;
  /** For a low banner. */
  isSmall?: boolean;
  /** Keeps the lower half free. */
  isAbove?: boolean;
}

/** The title and subtitle of a banner, on top of its picture. */
export function BannerWords({ slide: { title, subTitle, textColor }, isSmall, isAbove }: Props) {
  const theme = useTokenizedTheme();
  const styles = Styles(theme);
  // A missing or empty `textColor` falls back to `neutral_0`. The result also tints the arrow, so
  // the arrow matches the words.
  const color = textColor || theme.colors.neutral_0;
  // `above` comes last and therefore wins over `low` where both set a value: a small banner with
  // `isAbove` has a gap of 4 and a vertical padding of 16.
  return (
    <View style={[styles.words, isSmall && styles.low, isAbove && styles.above]}>
      <Text
        numberOfLines={2}
        maxFontSizeMultiplier={1.3}
        style={[isSmall || isAbove ? styles.subhead : styles.title, { color }]}
      >
        {title}
      </Text>
      {!!subTitle && (
        <View style={styles.row}>
          <Text numberOfLines={1} maxFontSizeMultiplier={1.3} style={[styles.subtitle, { color }]}>
            {subTitle}
          </Text>
          <Graphic
            source={isRTL() ? CommonImages.ARROW_LEFT : CommonImages.ARROW_RIGHT_BLACK}
            style={[styles.arrow, { tintColor: color }]}
          />
        </View>
      )}
    </View>
  );
}

/**
 * `flexShrink` on the subtitle lets a long one be cut off with an ellipsis, so that the 16-wide
 * arrow keeps its place in the row.
 */
const Styles = ({ typography }: TokenizedTheme) =>
  StyleSheet.create({
    // The other side stays free for the picture.
    words: { flex: 1, width: '70%', justifyContent: 'center', gap: 8, padding: 20 },
    low: { gap: 2, paddingVertical: 0 },
    above: { justifyContent: 'flex-start', gap: 4, paddingVertical: 16 },
    title: typography.large_title_bold,
    subhead: typography.subhead_bold,
    row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
    subtitle: { ...typography.content_semibold, flexShrink: 1 },
    arrow: { width: 16, height: 16 },
  });
