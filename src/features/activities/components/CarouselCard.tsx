/*
 * Shows an activity as a row that can be pressed: a picture with a small badge, then the time, the
 * status, the title and the details. The payment status of the purchase is combined with the
 * status from the parent and the display status from the data. The combined state sets the colour
 * of the tag and, for a purchase, its wording. The payment status also decides whether the amount
 * to pay at the visit is shown. Presses go to the parent.
 */
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { applyPaymentStatus, getStateLabel } from '@/features/appointments/shared/bookingState';
import { VisitDue } from '@/features/appointments/shared/VisitDue';
import { usePaymentStatus } from '@/features/payment/shared/paymentStatusOf';
import type { ActivityCard } from '../logic/createActivityCard';
import { ActivityStatus } from './ActivityStatus';

interface Props {
  data: ActivityCard;
  /**
   * Comes separately from `data`, which brings the display status. The two meet in
   * `applyPaymentStatus`.
   */
  status?: string;
  /** A single card is as wide as the screen. If there are several, the next one is partly visible. */
  itemCount: number;
  onClick: () => void;
}

/** The card of an activity: its time, its title and its status. */
export function CarouselCard({ data, status, itemCount, onClick }: Props) {
  const { width } = useWindowDimensions();
  const styles = Styles(useTokenizedTheme());
  // Not every activity has a purchase. The payment hook below is called even then, with an empty
  // kind and no ID, because React needs the same hooks in the same order at each render.
  const { purchase, displayStatus } = data;
  // The card shows the same payment status as the screens on which the order is paid.
  const paymentStatus = usePaymentStatus(purchase?.kind ?? '', purchase?.id, undefined);
  // Without a purchase, the tag shows `displayStatus` itself and takes only its colour from this
  // state.
  const state = applyPaymentStatus(paymentStatus, { status, displayStatus });
  // A failed payment leaves the amount open, so it counts as due. With another status the amount
  // stays hidden, even if `dueThere` is filled.
  const isDue = paymentStatus === 'due' || paymentStatus === 'failed';
  // In a window 414 wide, a single card is 414 - 32 = 382 wide, and one of several is 358. At 360
  // these are 328 and about 311. Later styles win, so the background for orders replaces that of
  // the card.
  return (
    <Press
      onPress={onClick}
      pressedOpacity={0.7}
      style={[
        styles.card,
        data.hasItems && styles.order,
        { width: itemCount === 1 ? width - 32 : (width * 358) / 414 },
      ]}
    >
      <View>
        <View style={styles.photo}>
          <Graphic source={data.picture} resizeMode="cover" style={styles.picture} />
        </View>
        <Graphic source={data.badge} accessibilityLabel={data.badgeLabel} style={styles.sign} />
      </View>
      <View style={styles.texts}>
        <View style={styles.row}>
          <Text style={styles.when}>{data.when}</Text>
          <ActivityStatus
            status={state.status}
            text={purchase ? getStateLabel(state) : preventLineBreaks(displayStatus)}
          />
        </View>
        <Text numberOfLines={1} style={styles.title}>
          {data.title}
        </Text>
        <Text numberOfLines={2} style={styles.detail}>
          {data.detail}
        </Text>
        {!!data.dueThere && isDue && <VisitDue isPaidOnSite amount={data.dueThere} style={styles.detail} />}
      </View>
    </Press>
  );
}

/**
 * The photo clips its content to a circle: radius 24 at a size of 48. The badge reaches 4 beyond
 * that edge, so it has to stay outside the clipping view.
 */
const Styles = ({ colors, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      minHeight: 96,
      paddingVertical: 12,
      paddingHorizontal: 16,
      borderRadius: 8,
      backgroundColor: colors.secondary_50,
    },
    order: { backgroundColor: colors.primary_100 },
    photo: { overflow: 'hidden', borderRadius: 24, backgroundColor: colors.neutral_0 },
    picture: { width: 48, height: 48 },
    sign: { position: 'absolute', end: -4, bottom: -4, width: 20, height: 20 },
    texts: { flex: 1, gap: 2 },
    // A long status wraps below the time, which is the most important part.
    row: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      justifyContent: 'space-between',
      columnGap: 8,
    },
    when: { ...typography.content_semibold, color: text.text_heading },
    title: { ...typography.subhead_bold, color: text.text_heading },
    detail: { ...typography.content_regular, color: text.text_body },
  });
