/*
 * Shows one review: its author, a like button, the stars, the text and the date. Likes come from
 * the review itself, and a press is just passed to `onLike`, so the number changes when the parent
 * hands down a changed review. The only state kept here is whether a long text is open.
 */
import ThumbsUp from 'lucide-react-native/icons/thumbs-up';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { dateFormatToArabicYYYYMMMD } from '@/base/helpers/dates';
import { line } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { Stars } from '@/components/ratings/Stars';
import type { ProductReview } from '../data/reviews';

/**
 * Made once for all cards. The colour comes from `tintColor` in the styles, so one picture serves
 * both the liked and the plain state.
 */
const thumb = line(ThumbsUp);

/** About as many letters as two lines hold. */
const SHORT = 90;

interface Props {
  review: ProductReview;
  /** Without it nobody can like it: a guest has no likes. */
  onLike?: () => void;
}

/** What one person thinks of a product. */
export function ReviewCard({ review, onLike }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // Belongs to the mounted card and not to the review: a card that is given another review under
  // the same key stays open.
  const [isOpen, setIsOpen] = useState(false);
  // The default lets a review without comments pass through the reads of title and description
  // below. It covers undefined but not null.
  const { comments = {}, reviewDate, likesCount, currentUserlikeFlag: isLiked } = review;
  // An empty text has length 0, so both the text and its button disappear without a further check.
  const text = comments.description ?? '';
  // The button to read more depends on the length and not on measured lines: 90 characters give no
  // button, 91 do. A like count of 0 is hidden but still spoken in the label. The comparison with
  // 0 also matters for rendering, because a bare 0 would be text outside a `Text`. Without
  // `onLike` the button is disabled rather than removed, so guests still see the count.
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Text style={styles.name}>
          {review.anonymous ? t('ratingReview.anonymous') : review.author?.nickname}
        </Text>
        <Press
          accessibilityLabel={t('Review.like', { count: likesCount })}
          accessibilityState={{ selected: isLiked }}
          disabled={!onLike}
          onPress={onLike}
          heldOpacity={0.6}
          style={styles.like}
        >
          <Graphic source={thumb} style={[styles.thumb, isLiked && styles.liked]} />
          {likesCount > 0 && <Text style={[styles.count, isLiked && styles.likedCount]}>{likesCount}</Text>}
        </Press>
      </View>
      <Stars value={review.ratingReview.ratingValue} />
      {!!comments.title && <Text style={styles.title}>{comments.title}</Text>}
      {!!text && (
        <Text numberOfLines={isOpen ? undefined : 2} style={styles.text}>
          {text}
        </Text>
      )}
      {text.length > SHORT && (
        <Press aria-expanded={isOpen} onPress={() => setIsOpen(!isOpen)} heldOpacity={0.6}>
          <Text style={styles.more}>{t(isOpen ? 'ProductDetail.readless' : 'ProductDetail.readmore')}</Text>
        </Press>
      )}
      {!!reviewDate && (
        <Text style={styles.date}>
          {t('ProductDetail.reviewOn', { date: dateFormatToArabicYYYYMMMD(reviewDate) })}
        </Text>
      )}
    </View>
  );
}

/**
 * `flexShrink` makes a long nickname give way, so that it doesn't push the like button out of the
 * row. `liked` and `likedCount` replace just the colour and therefore come after the plain styles
 * in their arrays.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: { gap: 6, paddingVertical: 12, borderBottomWidth: 1, borderBottomColor: border.border_default },
    head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
    name: { ...typography.content_semibold, flexShrink: 1, color: text.text_heading },
    like: { minWidth: 44, minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 4 },
    thumb: { width: 18, height: 18, tintColor: text.text_body },
    liked: { tintColor: text.action },
    count: { ...typography.footer_bold, color: text.text_body },
    likedCount: { color: text.action },
    title: { ...typography.content_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
    more: { ...typography.content_bold, color: text.action },
    date: { ...typography.footer_medium, color: text.text_body },
  });
