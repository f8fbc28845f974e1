import { useId, useState, type ReactNode } from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { minutesAndSeconds } from '@/base/helpers/countdown';
import { useText } from '@/base/texts/text';
import { useThemeOr, type OrbiskTheme } from '@/base/theme/orbisk';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { Press } from '../buttons/Press';
import { useAnnouncement } from '../visibility/useAnnouncement';
import { ThemedSubmitButton, type ThemedSubmitButtonProps } from '../buttons/ThemedSubmitButton';
import { CodeCells } from './CodeCells';
import { useTimer } from './useTimer';

interface Props {
  theme?: OrbiskTheme;
  /** The sentence above the number. */
  subject?: string;
  /** Shown as it is given. */
  mobileNumber?: string;
  /** Given the whole code at every change. Whether it is right is for the caller to find out. */
  onChangeText: (code: string) => void;
  reSendOTP: () => void;
  showErrorMessage?: boolean;
  /** Stands in place of the usual words about a wrong code. */
  ErrorComponent?: ReactNode;
  /** The way on for those who no longer have the number. */
  showMobileNotAccessible?: boolean;
  onPressNotAccesible?: () => void;
  primaryButton?: Omit<ThemedSubmitButtonProps, 'theme'>;
  retryOTPRemainingSeconds?: number;
  parentStyle?: StyleProp<ViewStyle>;
}

const WAITING_SECONDS = 60;

/** Where the code went, its cells, and when another one can be asked for. */
export function OTPInput({ theme, retryOTPRemainingSeconds = WAITING_SECONDS, ...given }: Props) {
  const t = useText();
  const styles = Styles(useThemeOr(theme));
  const [code, setCode] = useState('');
  const { seconds, restartTimer } = useTimer(retryOTPRemainingSeconds);
  const mustWait = seconds > 0;
  const id = useId();
  const fault = given.showErrorMessage ? t('OtpInput.wrongCode') : undefined;
  useAnnouncement(fault);

  return (
    <View style={given.parentStyle}>
      <Text style={styles.subject}>{given.subject}</Text>
      <SensitiveView>
        <Text style={styles.number}>{given.mobileNumber}</Text>
      </SensitiveView>
      <CodeCells
        theme={theme}
        value={code}
        fault={{ id, text: fault }}
        onChangeText={text => {
          setCode(text);
          given.onChangeText(text);
        }}
      />
      <View style={styles.resendRow}>
        <Text style={styles.time}>{mustWait && minutesAndSeconds(seconds)}</Text>
        <View style={styles.resend}>
          <Text style={styles.question}>{t('OtpInput.didNotReceive')}</Text>
          <Press
            disabled={mustWait}
            heldOpacity={0.6}
            onPress={() => {
              restartTimer(retryOTPRemainingSeconds || WAITING_SECONDS);
              given.reSendOTP();
            }}
          >
            <Text style={[styles.link, mustWait && styles.linkOff]}>{t('OtpInput.resend')}</Text>
          </Press>
        </View>
      </View>
      {fault && (
        <View id={id} accessibilityLiveRegion="polite">
          {given.ErrorComponent ?? <Text style={styles.error}>{fault}</Text>}
        </View>
      )}
      {given.showMobileNotAccessible && (
        <Press onPress={given.onPressNotAccesible} heldOpacity={0.6} style={styles.notAccessible}>
          <Text style={styles.link}>{t('OtpInput.numberNotAccessible')}</Text>
        </Press>
      )}
      {given.primaryButton && (
        <View style={styles.primaryButton}>
          <ThemedSubmitButton
            theme={theme}
            {...given.primaryButton}
            buttonStyle={[
              given.primaryButton.disabled && styles.buttonOff,
              given.primaryButton.buttonStyle as ViewStyle,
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
