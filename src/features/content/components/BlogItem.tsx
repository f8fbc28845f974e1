/*
 * Draws an article as a bordered card: the picture on top, then the title, a line with category
 * and reading time, and the author. Missing details are left out rather than shown as gaps in the
 * text. The card reports and opens nothing by itself; a press goes straight to the caller's
 * `onPress`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { fastly } from '@/base/helpers/imageAddress';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';

/**
 * All fields are optional, so code that reads them has to cope with a missing value.
 */
export interface Blog {
  title?: string;
  imageMobile?: string;
  linkMobile?: string;
  blogCategory?: string;
  /** The reading time in minutes. */
  blogDurationTime?: number;
  authorName?: string;
  authorImageMobile?: string;
  /** The position in the list, for analytics events. */
  order?: number;
}

/**
 * Used both for the requested image and for its size on the screen, so the two stay equal. The
 * card's width is derived from it as well.
 */
const picture = { width: 175, height: 140 };
/**
 * `face` takes its size from here, and its `borderRadius` of 10 is half of it, which makes the
 * picture a circle. Change both together.
 */
const author = { width: 20, height: 20 };

/** The preview of an article. */
export function BlogItem({ blog, onPress }: { blog: Blog; onPress: () => void }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { blogCategory, blogDurationTime, authorName, authorImageMobile } = blog;
  // A time of 0 counts as unknown and gives an empty string, which `filter(Boolean)` drops below.
  // The dot therefore appears only between two values: a category "Sleep" without a time gives
  // "Sleep", not "Sleep · ".
  const minutes = blogDurationTime ? t('Blog.minutes', { count: blogDurationTime }) : '';
  // The author's picture depends on the name: without `authorName` the whole row is missing, even
  // if there is an `authorImageMobile`.
  return (
    <Press onPress={onPress} accessibilityRole="link" pressedOpacity={0.7} style={styles.card}>
      <Graphic source={fastly(blog.imageMobile, picture)} resizeMode="cover" style={picture} />
      <View style={styles.texts}>
        <Text numberOfLines={3} style={styles.title}>
          {preventLineBreaks(blog.title)}
        </Text>
        <Text numberOfLines={2} style={styles.detail}>
          {[blogCategory, minutes].filter(Boolean).join(' · ')}
        </Text>
        {!!authorName && (
          <View style={styles.author}>
            <Graphic source={fastly(authorImageMobile, author)} resizeMode="cover" style={styles.face} />
            <Text numberOfLines={1} style={styles.detail}>
              {t('Blog.by', { name: authorName })}
            </Text>
          </View>
        )}
      </View>
    </Press>
  );
}

/**
 * React Native counts borders as part of the width, so the card is 175 + 2 = 177 wide to leave the
 * picture its full 175 between two borders of 1. The title's `minHeight` reserves 60 even for a
 * short title, so that the details below start at the same height in neighbouring cards.
 */
const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      width: picture.width + 2,
      overflow: 'hidden',
      borderWidth: 1,
      borderRadius: 8,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    texts: { gap: 6, padding: 12 },
    title: { ...typography.content_bold, minHeight: 60, color: text.text_heading },
    detail: { ...typography.footer_medium, flexShrink: 1, color: text.text_body },
    author: { flexDirection: 'row', alignItems: 'center', gap: 6 },
    face: { ...author, borderRadius: 10, overflow: 'hidden' },
  });
