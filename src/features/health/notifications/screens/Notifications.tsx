/*
 * Shows the notifications with their number, a way to the settings, and a button that clears them
 * after a confirmation. `useNotifications` supplies both the query and the clear action, so
 * reading, marking as read and refetching happen there. `QueryBody` gets the query and a test for
 * an empty list, and passes the data on to the part that draws the cards. The only state here is
 * whether the dialog is open.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { goBackOrHome } from '@/base/navigation/home';
import { CommonImages } from '@/base/pictures/commonImages';
import { ProfileImages } from '@/base/pictures/profileImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ZekoAutomationIds } from '@/components/automation/zekoIds';
import { Press } from '@/components/buttons/Press';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { RenderNotificationCard } from '../components/RenderNotificationCard';
import { useNotifications } from '../logic/useNotifications';

const { ZEKO_HOME_AUTOMATION } = ZekoAutomationIds;

/** The notifications of a patient and the family, the latest first. */
export function Notifications() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  // Clearing can end without anything being cleared. If the fresh read finds a notification that
  // `list.data` lacks, the hook puts the new list on the screen and shows a message, and the user
  // has to confirm again. With 3 on the screen and 4 in the fresh read, for example, all 4 stay.
  const { list, clear } = useNotifications();
  // True only while the question is open. The time during which the clearing runs is covered by
  // `clear.isPending`, which disables the button.
  const [isConfirming, setIsConfirming] = useState(false);
  // The `FlatList` does the scrolling, so `scrolls` is off: inside a scroll view of the same
  // direction, it would lose its virtualization. The dialog stands outside `QueryBody`, so it
  // doesn't depend on what the query shows.
  return (
    <Screen
      scrolls={false}
      header={
        <HeaderWithIcons
          headerTitle={t('Notification.NotificationsHeader')}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBackOrHome}
          titleAutomation={t('Notification.NotificationsHeader')}
          rightImage1={ProfileImages.GEAR_ICON}
          rightImage1Label={t('Notification.settings')}
          rightImage1OnClick={() => navigate('NotificationSetting')}
        />
      }
    >
      <QueryBody
        query={list}
        isEmpty={all => !all.length}
        empty={
          <PlaceholderView
            image={ProfileImages.NONOTIFICATION}
            title={t('Notification.noNotificationTitle')}
            description={t('Notification.noNotificationSubTxt')}
          />
        }
      >
        {all => (
          <SensitiveView style={styles.whole}>
            <View style={styles.top}>
              <Text style={styles.count}>{t('Notification.Notification', { count: all.length })}</Text>
              <Press
                onPress={() => setIsConfirming(true)}
                disabled={clear.isPending}
                pressedOpacity={0.6}
                {...renderAutomationIDs(ZEKO_HOME_AUTOMATION.NOTIFICATION_CLEAR)}
              >
                <Text style={styles.clear}>{t('Notification.ClearAll')}</Text>
              </Press>
            </View>
            <FlatList
              data={all}
              keyExtractor={({ id }) => id}
              showsVerticalScrollIndicator={false}
              contentContainerStyle={styles.cards}
              renderItem={({ item }) => <RenderNotificationCard notification={item} />}
            />
          </SensitiveView>
        )}
      </QueryBody>
      <ConfirmationModal
        isvisible={isConfirming}
        automation={ZEKO_HOME_AUTOMATION.NOTIFICATION_DIALOG}
        title={t('Notification.dialogTitle')}
        description={t('Notification.dialogDescription')}
        leftBtTitle={t('Notification.dialogCancelBtn')}
        onLeftButtonClcik={() => setIsConfirming(false)}
        rightBtTitle={t('Notification.dialogClearAllBtn')}
        onRighButtonClick={() => {
          // Closes the dialog before the request starts, so that it can't be confirmed a second
          // time while the clearing runs.
          setIsConfirming(false);
          // The hook catches errors and shows them as a toast, so nothing has to wait for this
          // promise.
          void clear.mutateAsync();
        }}
      />
    </Screen>
  );
}

/**
 * `whole` fills the height that is left, which gives the list a bounded area to scroll in. `count`
 * may shrink, so a long text makes room for the clear button. The padding in `cards` belongs to
 * the content and scrolls along with it.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { flex: 1 },
    top: {
      minHeight: 44,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: 16,
      paddingHorizontal: 16,
      paddingTop: 8,
    },
    count: { ...typography.content_regular, flexShrink: 1, color: text.text_body },
    clear: { ...typography.content_bold, color: text.action },
    cards: { gap: 12, padding: 16, paddingBottom: 32 },
  });
