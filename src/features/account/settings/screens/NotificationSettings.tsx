/*
 * Shows a switch for each notification channel and, on phones that need a permission, one for push
 * messages. The channels are flags on the server, handled by useNotificationChannels, while the
 * push switch follows the phone's permission through usePushSwitch. A press is first reported to
 * analytics and then carried out.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, Text } from 'react-native';
import { analyticsNotificationToggle } from '@/base/analytics/events/profile';
import { TOGGLE } from '@/base/analytics/names/profileEvents';
import { useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Screen } from '@/components/screen/Screen';
import { SettingsHeader } from '../components/SettingsHeader';
import { SettingsLine } from '../components/SettingsLine';
import { useBusinessLine } from '../logic/useBusinessLine';
import { useNotificationChannels, type Channel } from '../logic/useNotificationChannels';
import { usePushSwitch } from '../logic/usePushSwitch';

/**
 * Each pair holds the name of the server's flag and the text beside its switch.
 */
const rows: [Channel, TextKey][] = [
  ['isSMS', 'NotificationSettings.sms'],
  ['isEmail', 'NotificationSettings.email'],
  ['isInApp', 'NotificationSettings.inApp'],
];

/**
 * Takes the state before the press, so a switch that was on is reported as DISABLE.
 */
const reportToggle = (option: string, wasOn: boolean) =>
  analyticsNotificationToggle({ option, selection: wasOn ? TOGGLE.DISABLE : TOGGLE.ENABLE });

/** Lets the user choose how Pellio may send notifications. */
export function NotificationSettings() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const navigation = useNavigation();
  const pellio_category = useBusinessLine();
  const channels = useNotificationChannels();
  const push = usePushSwitch();
  // The route's initial parameters are fixed, so the business line is added here, once after the
  // first render.
  useEffect(() => navigation.setParams({ dynamic_props: { pellio_category } }), []);

  // The last channel keeps its divider only if the push line follows it.
  return (
    <Screen header={<SettingsHeader title={t('NotificationSettings.title')} />}>
      <Text accessibilityRole="header" style={styles.heading}>
        {t('NotificationSettings.notificationType')}
      </Text>
      {rows.map(([channel, title], index) => (
        <SettingsLine
          key={channel}
          title={t(title)}
          isOn={channels.isOn(channel)}
          hideDivider={!push.isShown && index === rows.length - 1}
          onPress={() => {
            // Report before switching: isOn includes pending values, so afterwards it could
            // already give the new state.
            reportToggle(t(title), channels.isOn(channel));
            channels.toggleSwitch(channel);
          }}
        />
      ))}
      {push.isShown && (
        <SettingsLine
          title={t('NotificationSettings.push')}
          isOn={push.isOn}
          disabled={push.isPending}
          hideDivider
          onPress={() => {
            // The report uses the server's flag, not the permission that the switch shows.
            reportToggle(t('NotificationSettings.push'), channels.isPushWanted);
            push.change();
          }}
        />
      )}
    </Screen>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    heading: { ...typography.title_bold, marginBottom: 8, color: text.text_heading },
  });
