/*
 * Draws a banner's words as a column over 70% of the width: a title of up to two lines and, if
 * there is a subtitle, one line of it followed by an arrow. The slide supplies the words and the
 * colour, while the two flags choose spacing and title size. One colour is used for title,
 * subtitle and arrow.
 */
import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { isRTL } from '@/base/texts/language';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';
import type { ContentItem } from '../logic/components';

interface Props {
  slide: ContentItem;
  /** For a low banner. */
  isSmall?: boolean;
  /** Keeps the lower half free. */
  isAtTop?: boolean;
}

/** The title and subtitle of a banner, on top of its picture. */
export function BannerText({ slide: { title, subTitle, textColor }, isSmall, isAtTop }: Props) {
  const theme = useTokenizedTheme();
  const styles = Styles(theme);
  // `||` also replaces an empty string, so a slide whose colour was left blank gets the theme's
  // `neutral_0`.
  const color = textColor || theme.colors.neutral_0;
  // Later styles win, so the order matters. With both flags set, `atTop` overrides `low`: the gap
  // is 4 and the vertical padding 16, not 2 and 0. Either flag alone is enough for the smaller
  // title.
  return (
    <View style={[styles.texts, isSmall && styles.low, isAtTop && styles.atTop]}>
      <Text
        numberOfLines={2}
        maxFontSizeMultiplier={1.3}
        style={[isSmall || isAtTop ? styles.subhead : styles.title, { color }]}
      >
        {preventLineBreaks(title)}
      </Text>
      {!!subTitle && (
        <View style={styles.row}>
          <Text numberOfLines={1} maxFontSizeMultiplier={1.3} style={[styles.subtitle, { color }]}>
            {preventLineBreaks(subTitle)}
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
 * `paddingVertical` takes precedence over `padding`, so `low` and `atTop` change the space above
 * and below while the 20 at the sides stays.
 */
const Styles = ({ typography }: TokenizedTheme) =>
  StyleSheet.create({
    // The other side stays free for the picture.
    texts: { flex: 1, width: '70%', justifyContent: 'center', gap: 8, padding: 20 },
    low: { gap: 2, paddingVertical: 0 },
    atTop: { justifyContent: 'flex-start', gap: 4, paddingVertical: 16 },
    title: typography.large_title_bold,
    subhead: typography.subhead_bold,
    row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
    subtitle: { ...typography.content_semibold, flexShrink: 1 },
    arrow: { width: 16, height: 16 },
  });
