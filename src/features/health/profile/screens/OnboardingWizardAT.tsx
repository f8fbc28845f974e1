import { useNavigation } from '@react-navigation/native';
import { useState, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSecondsUntil } from '@/base/helpers/countdown';
import type { ScreenProps } from '@/base/navigation/routes';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { getLocalizedText, useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { LeftToRight } from '@/components/fields/LeftToRight';
import { successToast } from '@/server/network/toasts';
import { Urgent } from '../../components/AnswerSheet';
import type { HealthProfileSummary } from '../../data/healthProfile';
import { JoinConsultationModal } from '../components/JoinConsultationModal';
import { WithSummary } from '../components/WithSummary';
import { Wizard } from '../components/Wizard';
import { CALLED_MS, formatTimer, msUntil } from '../logic/countdown';
import { useWizard } from '../logic/useWizard';

/** Asks what the doctor is about to ask, while a patient waits for a visit by video. */
export function OnboardingWizardAT({ route: { params } }: ScreenProps<'OnboardingWizardAT'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { goBack, isFocused } = useNavigation();
  const [calledAt] = useRestorableState(
    'called at',
    () => Date.now() + msUntil(params.timerInput) - CALLED_MS,
  );
  const [isJoining, setIsJoining] = useState(false);
  const left = useSecondsUntil(calledAt, () => setIsJoining(true));

  const clock = (
    <View style={styles.strip}>
      <Text style={styles.text}>{t('HealthProfile.untilVisit')}</Text>
      <LeftToRight>
        <Text accessibilityRole="timer" style={styles.clock}>
          {formatTimer(left && left + CALLED_MS / 1000)}
        </Text>
      </LeftToRight>
    </View>
  );
  const call = <JoinConsultationModal visible={isJoining} onJoin={() => isFocused() && goBack()} />;
  return (
    <Urgent value={call}>
      {/* The summary is as old as the page of the waiting room. */}
      <WithSummary given={params.summary} isOld top={clock}>
        {summary => <Questions summary={summary} top={clock} />}
      </WithSummary>
      {call}
    </Urgent>
  );
}

function Questions({ summary, top }: { summary: HealthProfileSummary; top: ReactNode }) {
  const { goBack } = useNavigation();
  const wizard = useWizard({
    variant: 'waitingRoom',
    summary,
    onEnd() {
      goBack();
      successToast(getLocalizedText('HealthProfile.successMsg'));
    },
    onLeave: goBack,
  });
  return <Wizard wizard={wizard} top={top} />;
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
