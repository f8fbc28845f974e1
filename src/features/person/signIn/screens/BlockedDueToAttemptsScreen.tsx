import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import { analyticsScreenView } from '@/base/analytics/screenView';
import { formatMinutesAndSeconds } from '@/base/helpers/countdown';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { LoginImages } from '@/base/pictures/loginImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ZekoAutomationIds } from '@/components/automation/zekoIds';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { HelpPopup } from '@/components/headers/HelpPopup';
import { Graphic } from '@/components/images/Graphic';
import { Screen } from '@/components/screen/Screen';
import { BlockedScreenType } from '../logic/loginJourney';
import { useLockTime } from '../logic/useLockTime';

const automationIds = ZekoAutomationIds.BLOCKED_ACCOUNT_SCREEN;

const variants = {
  [BlockedScreenType.OTP_ATTEMPTS]: {
    picture: LoginImages.MOBILE_COMMENTS,
    subtitle: 'LoginFlow.requestOTPBlocked',
    timer: 'LoginFlow.ableToSendOTPAfter',
  },
  [BlockedScreenType.TEMP_PASSWORD_ATTEMPTS]: {
    picture: LoginImages.EMAIL_BLOCKED_ICON,
    subtitle: 'LoginFlow.accountBlockedMessage',
    timer: 'LoginFlow.ableToSendEmailAfter',
  },
} as const;

/** Says that there were too many attempts, and when the user can try again. */
export function BlockedDueToAttemptsScreen({ route: { params } }: ScreenProps<'BlockedDueToAttemptsScreen'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { seconds } = useLockTime(params?.userLockTimer);
  const [visible, setVisible] = useState(false);
  const variant =
    params?.screenType === BlockedScreenType.OTP_ATTEMPTS
      ? variants.OTP_ATTEMPTS
      : variants.TEMP_PASSWORD_ATTEMPTS;

  useEffect(
    () =>
      analyticsScreenView({
        screenName: GA_SCREEN_NAME.TOO_MANY_ATTEMPTS,
        pageType: GA_SCREEN_NAME.Login_Page,
        category: GA_TABBAR_EVENT.CATEGORY_ZEKO,
      }),
    [],
  );

  return (
    <Screen
      header={
        <HeaderWithIcons
          showBottomSeprator={false}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBackOrHome}
          rightText={t('OtpInput.Help')}
          rightTextOnClick={() => setVisible(true)}
          rightImage1={CommonImages.NEW_HELP_ICON}
          rightImage1OnClick={() => setVisible(true)}
        />
      }
      style={styles.content}
    >
      <Graphic source={variant.picture} {...renderAutomationIDs(automationIds.PLACEHOLDER_IMAGE)} />
      <View style={styles.words}>
        <Text
          accessibilityRole="header"
          style={styles.title}
          {...renderAutomationIDs(automationIds.TOO_MANY_ATTEMPTS_TEXT)}
        >
          {t('LoginFlow.toManyAttempts')}
        </Text>
        <Text style={styles.subtitle} {...renderAutomationIDs(automationIds.ACCOUNT_IS_BLOCKED_TEXT)}>
          {t(variant.subtitle)}
        </Text>
      </View>
      <View style={styles.box}>
        <Text style={styles.subtitle} {...renderAutomationIDs(automationIds.RESENT_MAIL_AFTER_TEXT)}>
          {t(variant.timer)}
        </Text>
        <Text style={styles.time} {...renderAutomationIDs(automationIds.TIMER)}>
          {formatMinutesAndSeconds(seconds)}
        </Text>
      </View>
      <HelpPopup visible={visible} onClose={() => setVisible(false)} />
    </Screen>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: { alignItems: 'center', justifyContent: 'center', gap: 24 },
    words: { gap: 8 },
    title: { ...typography.large_title_bold, color: text.text_heading, textAlign: 'center' },
    subtitle: { ...typography.content_regular, color: text.text_body, textAlign: 'center' },
    box: {
      alignSelf: 'stretch',
      alignItems: 'center',
      gap: 4,
      padding: 16,
      borderWidth: 1,
      borderRadius: 16,
      borderColor: border.border_default,
      backgroundColor: surface.page_background,
    },
    time: {
      ...typography.large_title_bold,
      color: text.text_heading,
      fontVariant: ['tabular-nums'],
      textAlign: 'center',
    },
  });
