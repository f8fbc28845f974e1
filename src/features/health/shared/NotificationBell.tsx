import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { useOnVisible } from '@/base/navigation/useOnVisible';
import { HomeImages } from '@/base/pictures/homeImages';
import { unreadNotificationCountSelector } from '@/base/store/slices/session';
import { store } from '@/base/store/store';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { HeaderImage } from '@/components/headers/HeaderImage';
import { StyleWithOrbiskTheme } from '@/components/headers/headerStyles';
import { sendRequest } from '@/server/network/sendRequest';
import { getNotificationsList } from '../data/notifications';

/** Reads the notifications of the family, which also updates the number on the badge. Errors aren't shown. */
function countUnread() {
  const { userId } = store.getState().userReducer.loggedInUser;
  if (userId)
    sendRequest(getNotificationsList, { params: { userId, userType: 'Patient', allProfile: true } }).catch(
      () => {},
    );
}

/** A bell with the number of unread notifications, which opens their list. */
export function NotificationBell() {
  const t = useText();
  const { navigate } = useNavigation();
  const { surface } = useTokenizedTheme();
  const count = useSelector(unreadNotificationCountSelector());
  const badgeStyles = StyleWithOrbiskTheme(useCustomTheme());
  useOnVisible(countUnread);
  return (
    <HeaderImage
      source={HomeImages.BELL}
      label={count ? t('Notification.withNew', { number: count }) : t('Notification.NotificationsHeader')}
      onPress={() => navigate('Notification')}
      count={count}
      // Moves the badge from the edge of the button onto the bell.
      countStyles={{
        ...badgeStyles,
        notificationImageStyle: { ...badgeStyles.notificationImageStyle, top: 3, end: 3 },
      }}
      style={styles.bell}
      buttonStyle={[styles.background, { backgroundColor: surface.surface_card }]}
    />
  );
}

const styles = StyleSheet.create({
  bell: { width: 24, height: 24 },
  background: { width: 44, height: 44, borderRadius: 22 },
});
