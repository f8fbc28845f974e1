/*
 * Draws a feed card of fixed width from a `FeedCard`, whose fields decide what appears. The kind
 * marks invitations, the type marks reminders, and the value and the danger level add their own
 * rows. Below these comes either the call to action of an invitation or a line about the source,
 * and finally the date. As nothing is stored, the same card always gives the same picture in the
 * same theme and language.
 */
import AlarmClock from 'lucide-react-native/icons/alarm-clock';
import { StyleSheet, Text, View } from 'react-native';
import { dateFormatToDMYYYY } from '@/base/helpers/dates';
import { CommonImages } from '@/base/pictures/commonImages';
import { lineIcon, mirroredInRTL } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import type { FeedCard } from '../../data/healthProfile';
import { getDangerDisplay } from '../../logic/readingDisplay';
import { syncCheck } from '../../logic/syncCheck';

const reminder = lineIcon(AlarmClock);
const ForwardArrow = mirroredInRTL(CommonImages.ARROW_RIGHT_BLACK);

/** The button text of each kind of invitation. */
const actions = { CHP: 'ProfileDetails.CompleteNow', NHP: 'homeScreen.btBook' } as const;
/**
 * Besides testing the kind, this narrows its type, so that `actions[kind]` below is known to
 * exist.
 */
const isInvitation = (kind: string): kind is keyof typeof actions => kind in actions;

interface Props {
  card: FeedCard;
  /** Without `onPress`, the card opens nothing. */
  onPress?: () => void;
}

/** A card of the health feed: a reading with its source and date, a reminder, or an invitation. */
export function WidgetItemView({ card, onPress }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { kind, type, title, value, unit, timestamp, syncStatus } = card;
  // Stays empty if the card has no danger level. The row with the sign and the word is then left
  // out, and the card's own icon stands beside the value instead.
  const danger = card.danger && getDangerDisplay(card.danger);
  // The colour of the danger level replaces the card's own, so the value and the word below it
  // match. Without a danger level, the card's colour is used, and if that is empty too, the
  // heading colour from the styles remains.
  const { color } = danger ?? card;
  const isInvitationCard = isInvitation(kind);
  // Compares with null and '' and doesn't just test for a truthy value, because a reading of 0
  // must be shown. `!= null` covers undefined as well.
  const hasValue = value != null && value !== '';
  // For a card that isn't an invitation, the small line has three cases. With a value it names the
  // source, with neither value nor date it says that there are no readings, and with only a date
  // it is left out.
  const content = (
    <>
      <Graphic source={card.overlayIconUrl} style={styles.corner} />
      {kind === 'NHP' && <Graphic source={card.iconTopUrl} style={styles.icon} />}
      <View style={styles.head}>
        {type.includes('REMINDER') && <Graphic source={reminder} style={styles.reminder} />}
        <Text numberOfLines={2} style={styles.title}>
          {title}
        </Text>
      </View>
      {hasValue && (
        <View style={styles.reading}>
          <Graphic source={!danger && card.iconUrl} style={styles.icon} />
          <Text style={[styles.value, !!color && { color }]}>{value}</Text>
          {!!unit && <Text style={styles.small}>{unit}</Text>}
        </View>
      )}
      {danger && (
        <View style={styles.danger}>
          <Graphic source={danger.icon} style={styles.sign} />
          <Text style={[styles.word, { color }]}>{danger.text}</Text>
        </View>
      )}
      {isInvitationCard ? (
        <View style={styles.action}>
          <Text style={styles.actionText}>{t(actions[kind])}</Text>
          <Graphic source={ForwardArrow} style={styles.arrow} />
        </View>
      ) : (
        // A card with a date but no value is a reminder, which has no source.
        (hasValue || !timestamp) && (
          <Text style={styles.small}>{t(hasValue ? syncCheck(syncStatus) : 'HealthProfile.noReadings')}</Text>
        )
      )}
      {!!timestamp && <Text style={styles.small}>{dateFormatToDMYYYY(timestamp)}</Text>}
    </>
  );
  // Only 'NHP' gets the border, and above it the additional icon at the top. 'CHP' is an
  // invitation too, but differs from a reading only in its call to action.
  const cardStyle = [styles.card, kind === 'NHP' && styles.invitation];
  // Without an action, the same content goes into a plain view, which shows no pressed effect. The
  // arrow of an invitation depends on the kind of card and not on `onPress`.
  if (!onPress) return <View style={cardStyle}>{content}</View>;
  return (
    <Press onPress={onPress} pressedOpacity={0.6} style={cardStyle}>
      {content}
    </Press>
  );
}

/**
 * The corner picture is positioned absolutely, so it takes no room from the text, and `overflow`
 * cuts it off at the rounded corner. The `minHeight` of the head keeps the rows below at the same
 * height whether a short title takes one line or two.
 */
const Styles = ({ colors, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      // As high as the cards next to it.
      flexGrow: 1,
      width: 170,
      minHeight: 140,
      gap: 4,
      padding: 16,
      overflow: 'hidden',
      borderRadius: 24,
      backgroundColor: surface.surface_card,
    },
    invitation: { borderWidth: 2, borderColor: colors.secondary_50 },
    corner: { position: 'absolute', bottom: 0, end: 0, width: 48, height: 48 },
    head: { minHeight: 40, flexDirection: 'row', gap: 6 },
    reminder: { width: 18, height: 18, tintColor: text.text_body },
    title: { ...typography.content_bold, flex: 1, color: text.text_heading },
    reading: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 4 },
    icon: { width: 24, height: 24 },
    danger: { flexDirection: 'row', alignItems: 'center', gap: 4 },
    sign: { width: 18, height: 18 },
    word: { ...typography.content_bold, flexShrink: 1 },
    value: { ...typography.headline_bold, color: text.text_heading },
    small: { ...typography.footer_medium, color: text.text_body },
    action: { flexDirection: 'row', alignItems: 'center', gap: 4 },
    actionText: { ...typography.content_bold, flexShrink: 1, color: text.action },
    arrow: { width: 16, height: 16, tintColor: text.action },
  });
