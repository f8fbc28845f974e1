import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ScreenProps } from '@/base/navigation/routes';
import { getLocalizedText, useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { LeftToRight } from '@/components/fields/LeftToRight';
import { successToast } from '@/server/network/toasts';
import { JoinConsultationModal } from '../components/JoinConsultationModal';
import { Wizard } from '../components/Wizard';
import { formatTimer, isCalled, msUntil } from '../logic/countdown';
import { useWizard } from '../logic/useWizard';

/** Asks what the doctor is about to ask, while a patient waits for a visit by video. */
export function OnboardingWizardAT({ route: { params } }: ScreenProps<'OnboardingWizardAT'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { goBack, isFocused } = useNavigation();
  const [deadline] = useState(() => Date.now() + msUntil(params.timerInput));
  const [left, setLeft] = useState(() => deadline - Date.now());
  const [isJoining, setIsJoining] = useState(false);

  useEffect(() => {
    const timer = setInterval(() => {
      const now = deadline - Date.now();
      setLeft(isCalled(now) ? 0 : now);
      if (!isCalled(now)) return;
      clearInterval(timer);
      setIsJoining(true);
    }, 1000);
    return () => clearInterval(timer);
  }, []);

  const wizard = useWizard({
    variant: 'waitingRoom',
    summary: Array.isArray(params.summary) ? params.summary : [],
    onEnd() {
      goBack();
      successToast(getLocalizedText('HealthProfile.successMsg'));
    },
    onLeave: goBack,
  });
  return (
    <>
      <Wizard
        wizard={wizard}
        top={
          <View style={styles.strip}>
            <Text style={styles.text}>{t('HealthProfile.untilVisit')}</Text>
            <LeftToRight>
              <Text accessibilityRole="timer" style={styles.clock}>
                {formatTimer(left / 1000)}
              </Text>
            </LeftToRight>
          </View>
        }
      />
      <JoinConsultationModal visible={isJoining} onJoin={() => isFocused() && goBack()} />
    </>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    strip: {
      minHeight: 52,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: 8,
      backgroundColor: surface.surface_warning_light,
    },
    text: { ...typography.content_regular, flexShrink: 1, color: text.text_heading },
    clock: { ...typography.subhead_bold, color: text.caution_action },
  });
