/*
 * Draws one notification as a pressable card: an optional picture, an optional title, the message,
 * and a line with the service and the time. The link and the time come from the helpers in
 * `notificationCard`, so the card itself only decides what to show and in which colours. It keeps
 * no state. Whether it looks new follows from the notification passed in, and the same flag goes
 * into the styles.
 */
import { StyleSheet, Text, View } from 'react-native';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ZekoAutomationIds } from '@/components/automation/zekoIds';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { Tag } from '@/components/status/Tag';
import { openDeepLink } from '@/server/links/openDeepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';
import type { Notification } from '../../data/notifications';
import { getNotificationLink, formatNotificationTime } from '../logic/notificationCard';

/** A notification with its time. Pressing it opens its link. */
export function RenderNotificationCard({ notification }: { notification: Notification }) {
  const t = useText();
  // Only the number 0 counts as new. A missing or different value shows the card as read.
  const isUnread = notification.isRead === 0;
  const styles = Styles(useTokenizedTheme(), isUnread);
  const { message, additionalData } = notification;
  // Without `additionalData`, the empty object leaves all three values undefined, so the picture,
  // the head and the service tag are left out. The tag for new notifications is part of the head,
  // so a new one without a title can be told only by its colours.
  const { serviceType, notificationTitle, imageUrl } = additionalData ?? {};
  // Undefined when `custom` holds no usable link. The card is then disabled and has no link role.
  const link = getNotificationLink(notification);
  // The service sends this type as a code, and all others as readable names.
  const isPharmacy = serviceType?.toLowerCase() === 'epharmacy';
  // The `!!` matters for empty strings: `'' && …` would yield the string itself as a child, and
  // React Native wants text inside a `Text`.
  return (
    <Press
      disabled={!link}
      accessibilityRole={link ? 'link' : undefined}
      onPress={() => void openDeepLink(DEEPLINK_FROM.NORMAL, { link })}
      pressedOpacity={0.6}
      style={styles.card}
      {...renderAutomationIDs(ZekoAutomationIds.ZEKO_HOME_AUTOMATION.NOTIFICATION_CARD)}
    >
      {!!imageUrl && <Graphic source={imageUrl} resizeMode="cover" style={styles.picture} />}
      <View style={styles.texts}>
        {!!notificationTitle && (
          <View style={styles.head}>
            <Text style={styles.title}>{preventLineBreaks(notificationTitle)}</Text>
            {isUnread && (
              <Tag text={t('Notification.new')} style={styles.unread} textStyle={styles.unreadText} />
            )}
          </View>
        )}
        <Text style={styles.message}>{preventLineBreaks(message)}</Text>
        <View style={styles.line}>
          {!!serviceType && (
            <Tag
              text={isPharmacy ? t('Notification.pharmacy') : serviceType}
              style={isPharmacy ? styles.pharmacy : styles.service}
              textStyle={styles.serviceText}
            />
          )}
          <Text style={styles.when}>{formatNotificationTime(notification)}</Text>
        </View>
      </View>
    </Press>
  );
}

/**
 * A new card has `primary_100` as its background, which is also the colour of the pharmacy tag on
 * a read card. The tag therefore changes to `surface_card` on a new card, or it would blend in.
 */
const Styles = ({ border, colors, surface, text, typography }: TokenizedTheme, isUnread: boolean) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row',
      gap: 12,
      padding: 16,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: isUnread ? colors.primary_400 : border.border_default,
      backgroundColor: isUnread ? colors.primary_100 : surface.surface_card,
    },
    picture: { width: 48, height: 48, borderRadius: 8 },
    texts: { flex: 1, gap: 4 },
    head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    title: { ...typography.content_bold, flexShrink: 1, color: text.text_heading },
    unread: { backgroundColor: surface.surface_card },
    unreadText: { ...typography.small_bold, color: text.text_heading },
    message: { ...typography.content_regular, color: text.text_body },
    line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8, marginTop: 4 },
    service: { backgroundColor: colors.neutral_100 },
    pharmacy: { backgroundColor: isUnread ? surface.surface_card : colors.primary_100 },
    serviceText: { ...typography.footer_bold, color: text.text_heading },
    when: { ...typography.footer_medium, color: text.text_body },
  });
