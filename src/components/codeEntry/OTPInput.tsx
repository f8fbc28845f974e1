import { useId, useState, type ReactNode } from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { formatMinutesAndSeconds } from '@/base/helpers/countdown';
import { useText } from '@/base/texts/text';
import { useThemeOr, type OrbiskTheme } from '@/base/theme/orbisk';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { Press } from '../buttons/Press';
import { ThemedSubmitButton, type ThemedSubmitButtonProps } from '../buttons/ThemedSubmitButton';
import { useAnnouncement } from '../visibility/useAnnouncement';
import { CodeCells } from './CodeCells';
import { useTimer } from './useTimer';

interface Props {
  theme?: OrbiskTheme;
  /** The sentence above the phone number. */
  subject?: string;
  /** Shown without any formatting. */
  mobileNumber?: string;
  /** Called with the whole code at every change. The caller checks whether the code is right. */
  onChangeText: (code: string) => void;
  reSendOTP: () => void;
  showErrorMessage?: boolean;
  /** Shown instead of the usual message about a wrong code. */
  ErrorComponent?: ReactNode;
  /** Shows a link for users who no longer have this phone number. */
  showMobileNotAccessible?: boolean;
  onPressNotAccesible?: () => void;
  primaryButton?: Omit<ThemedSubmitButtonProps, 'theme'>;
  retryOTPRemainingSeconds?: number;
  parentStyle?: StyleProp<ViewStyle>;
}

const WAITING_SECONDS = 60;

/** The entry of a one-time code: the phone number, the cells, and a button for a new code after a while. */
export function OTPInput({ theme, retryOTPRemainingSeconds = WAITING_SECONDS, ...rest }: Props) {
  const t = useText();
  const styles = Styles(useThemeOr(theme));
  const [code, setCode] = useState('');
  const { seconds, restartTimer } = useTimer(retryOTPRemainingSeconds);
  const isWaiting = seconds > 0;
  const id = useId();
  const changeCode = (text: string) => {
    setCode(text);
    rest.onChangeText(text);
  };
  const errorText = rest.showErrorMessage ? t('OtpInput.wrongCode') : undefined;
  useAnnouncement(errorText);

  return (
    <View style={rest.parentStyle}>
      <Text style={styles.subject}>{rest.subject}</Text>
      <SensitiveView>
        <Text style={styles.number}>{rest.mobileNumber}</Text>
      </SensitiveView>
      <CodeCells theme={theme} value={code} error={{ id, text: errorText }} onChangeText={changeCode} />
      <View style={styles.resendRow}>
        <Text style={styles.time}>{isWaiting && formatMinutesAndSeconds(seconds)}</Text>
        <View style={styles.resend}>
          <Text style={styles.question}>{t('OtpInput.didNotReceive')}</Text>
          <Press
            disabled={isWaiting}
            pressedOpacity={0.6}
            onPress={() => {
              changeCode('');
              restartTimer(retryOTPRemainingSeconds || WAITING_SECONDS);
              rest.reSendOTP();
            }}
          >
            <Text style={[styles.link, isWaiting && styles.linkOff]}>{t('OtpInput.resend')}</Text>
          </Press>
        </View>
      </View>
      {errorText && (
        <View id={id} accessibilityLiveRegion="polite">
          {rest.ErrorComponent ?? <Text style={styles.error}>{errorText}</Text>}
        </View>
      )}
      {rest.showMobileNotAccessible && (
        <Press onPress={rest.onPressNotAccesible} pressedOpacity={0.6} style={styles.notAccessible}>
          <Text style={styles.link}>{t('OtpInput.numberNotAccessible')}</Text>
        </Press>
      )}
      {rest.primaryButton && (
        <View style={styles.primaryButton}>
          <ThemedSubmitButton
            theme={theme}
            {...rest.primaryButton}
            buttonStyle={[
              rest.primaryButton.disabled && styles.buttonOff,
              rest.primaryButton.buttonStyle as ViewStyle,
            ]}
          />
        </View>
      )}
    </View>
  );
}

const Styles = ({ colors: { neutralColors, primaryColors, alertColors }, typography }: OrbiskTheme) =>
  StyleSheet.create({
    subject: { ...typography.default_14_regular, color: neutralColors._400 },
    number: {
      ...typography.title_2_20_bold,
      marginTop: 4,
      marginBottom: 24,
      color: neutralColors._900,
      writingDirection: 'ltr',
    },
    resendRow: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      justifyContent: 'space-between',
      gap: 8,
      marginTop: 16,
    },
    time: { ...typography.strong_14_bold, color: neutralColors._900, fontVariant: ['tabular-nums'] },
    resend: { flexDirection: 'row', flexWrap: 'wrap', flexShrink: 1, gap: 4 },
    question: { ...typography.default_14_regular, color: neutralColors._900 },
    link: { ...typography.strong_14_bold, color: primaryColors._700, textAlign: 'center' },
    linkOff: { color: neutralColors._300 },
    error: { ...typography.default_14_regular, marginTop: 8, color: alertColors.danger },
    notAccessible: { alignSelf: 'center', marginTop: 40 },
    primaryButton: { marginTop: 48 },
    buttonOff: { backgroundColor: neutralColors._100 },
  });
