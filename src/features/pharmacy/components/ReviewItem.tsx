/*
 * Shows one review with a like button and a text that can be opened. The like state and the count
 * come from `reviews`, which also carries out the like, so this component keeps no copy of them.
 * The text is handled by `Description`, which first draws it in full, measures its lines and then
 * cuts it. That way, the button to read more depends on the real number of lines on this screen.
 */
import { useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { dateFormatToArabicYYYYMMMD } from '@/base/helpers/dates';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { Stars } from '@/components/ratings/Stars';
import { useMutation } from '@/server/network/useMutation';
import type { ProductReview } from '../data/reviews';
import type { Reviews } from '../logic/useReviews';

/** A longer text is cut off after this many lines, until the user opens it. */
const COLLAPSED_LINES = 2;

/** A review, with a button to like it. */
export function ReviewItem({ review, reviews }: { review: ProductReview; reviews: Reviews }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { anonymous, author, comments, ratingReview, reviewDate } = review;
  // Asked of `reviews` and not read from the review, because the like below goes through `reviews`
  // too.
  const isLiked = reviews.isLiked(review);
  // A count of 0 is drawn as an empty text, while the label of the button still contains the
  // number.
  const likes = reviews.countLikes(review);
  // Takes no arguments: the function already knows the review. The button starts it without
  // waiting for the result and is disabled for guests.
  const like = useMutation(() => reviews.like(review));
  return (
    <View style={styles.review}>
      <View style={styles.head}>
        <Text style={styles.author}>{anonymous ? t('ratingReview.anonymous') : author?.nickname}</Text>
        <Press
          accessibilityLabel={t('Reviews.like', { count: likes })}
          accessibilityState={{ selected: isLiked }}
          disabled={reviews.isGuest}
          onPress={() => void like.mutateAsync()}
          pressedOpacity={0.6}
          style={styles.like}
        >
          <Graphic
            source={isLiked ? PharmacyImages.FAVOURITE_SELECTED : PharmacyImages.FAVOURITE}
            style={styles.heart}
          />
          <Text style={[styles.likes, isLiked && styles.likedCount]}>{likes || ''}</Text>
        </Press>
      </View>
      <Stars value={ratingReview.ratingValue} />
      <Text style={styles.title}>{preventLineBreaks(comments?.title)}</Text>
      {!!comments?.description && <Description title={comments.title} text={comments.description} />}
      {!!reviewDate && (
        <Text style={styles.date}>
          {t('ProductDetail.reviewOn', { date: dateFormatToArabicYYYYMMMD(reviewDate) })}
        </Text>
      )}
    </View>
  );
}

/**
 * Works in two steps. The first layout has no line limit, so its height shows how long the text
 * really is. After that the limit applies until the user opens the text. A text of one or two
 * lines gets the limit as well, but loses nothing by it and has no button.
 */
function Description({ title, text }: { title?: string; text: string }) {
  const t = useText();
  const theme = useTokenizedTheme();
  const styles = Styles(theme);
  // React Native scales the line height with the user's font size, so the measured height has to
  // be divided by both. Five lines of 24 are 120 high at scale 1 and 180 at scale 1.5, and both
  // give 5.
  const { fontScale } = useWindowDimensions();
  // 0 means not measured yet. The first count is kept, because cutting the text causes another
  // layout: that one is 48 high, would give 2 lines, and would make the button disappear just
  // after it was needed.
  const [lines, setLines] = useState(0);
  // Has an effect once `lines` is set. Before that the text is drawn in full anyway.
  const [isExpanded, setIsExpanded] = useState(false);
  return (
    <>
      <Text
        numberOfLines={lines && !isExpanded ? COLLAPSED_LINES : undefined}
        onLayout={({ nativeEvent }) =>
          setLines(
            previous =>
              previous || Math.round(nativeEvent.layout.height / (styles.text.lineHeight * fontScale)),
          )
        }
        style={styles.text}
      >
        {preventLineBreaks(text)}
      </Text>
      {lines > COLLAPSED_LINES && (
        <Press itemName={title} onPress={() => setIsExpanded(!isExpanded)} pressedOpacity={0.6}>
          <Text style={styles.more}>
            {t(isExpanded ? 'ProductDetail.readless' : 'ProductDetail.readmore')}
          </Text>
        </Press>
      )}
    </>
  );
}

/**
 * `Description` calculates with `text.lineHeight`, so it has to stay a number. It stands after the
 * typography in order to override a line height from there. The minimum size of `like` keeps it
 * easy to press when there is no count beside the heart.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    review: {
      gap: 8,
      paddingVertical: 16,
      borderBottomWidth: 1,
      borderBottomColor: border.border_default,
    },
    head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 16 },
    author: { ...typography.content_semibold, flexShrink: 1, color: text.text_body },
    like: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'flex-end',
      gap: 6,
      minWidth: 44,
      minHeight: 44,
    },
    heart: { width: 18, height: 18 },
    likes: { ...typography.content_semibold, color: text.text_body },
    likedCount: { color: text.action },
    title: { ...typography.subhead_bold, color: text.text_heading },
    text: { ...typography.subhead_regular, lineHeight: 24, color: text.text_body },
    more: { ...typography.content_bold, color: text.action },
    date: { ...typography.footer_medium, color: text.text_body },
  });
