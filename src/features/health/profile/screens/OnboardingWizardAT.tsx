/*
 * Runs the wizard under a clock that counts down to the visit. The remaining time is turned into a
 * fixed moment when the screen opens, and the countdown to it opens the join dialog. The clock and
 * the dialog are created once here and handed to the parts below, so they stay available whichever
 * part is showing.
 */
import { useNavigation } from '@react-navigation/native';
import { useState, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSecondsUntil } from '@/base/helpers/countdown';
import type { ScreenProps } from '@/base/navigation/routes';
import { useUnsavedChanges } from '@/base/navigation/unsavedChanges';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { getLocalizedText, useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { LeftToRight } from '@/components/fields/LeftToRight';
import { successToast } from '@/server/network/toasts';
import { UrgentDialogContext } from '../../components/AnswerSheet';
import type { HealthProfileSummary } from '../../data/healthProfile';
import { JoinConsultationModal } from '../components/JoinConsultationModal';
import { WithSummary } from '../components/WithSummary';
import { Wizard } from '../components/Wizard';
import { CALL_BACK_MS, formatTimer, msUntil } from '../logic/countdown';
import { useWizard } from '../logic/useWizard';

/** Asks the questions that the doctor is about to ask, while the patient waits for a video visit. */
export function OnboardingWizardAT({ route: { params } }: ScreenProps<'OnboardingWizardAT'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { goBack, isFocused } = useNavigation();
  // `timerInput` is relative to the moment of opening, so it is converted to an absolute time and
  // kept as restorable state. Computing it again after a restart would postpone the call. With "0h
  // 12m 30s", the result is 750 seconds from now, less `CALL_BACK_MS`.
  const [callBackTime] = useRestorableState(
    'called at',
    () => Date.now() + msUntil(params.timerInput) - CALL_BACK_MS,
  );
  // Nothing here sets this back to false, so the dialog stays until the patient joins.
  const [isJoining, setIsJoining] = useState(false);
  const secondsLeft = useSecondsUntil(callBackTime, () => setIsJoining(true));
  // If the phone closes the app, the next start leads back here, so that the patient doesn't miss the doctor's call.
  useUnsavedChanges(true);

  // `secondsLeft` counts to the call, which comes `CALL_BACK_MS` before the visit, so that span is
  // added again to show the time until the visit. A value of 0 is passed on without the addition.
  const clock = (
    <View style={styles.strip}>
      <Text style={styles.text}>{t('HealthProfile.untilVisit')}</Text>
      <LeftToRight>
        <Text accessibilityRole="timer" style={styles.clock}>
          {formatTimer(secondsLeft && secondsLeft + CALL_BACK_MS / 1000)}
        </Text>
      </LeftToRight>
    </View>
  );
  // `goBack` runs only while this screen is focused, as it would otherwise act on a screen that
  // was opened on top. The element is used twice below: as the context value, for sheets that
  // cover the page, and directly on the page.
  const call = <JoinConsultationModal visible={isJoining} onJoin={() => isFocused() && goBack()} />;
  return (
    <UrgentDialogContext value={call}>
      {/* The summary may be outdated, because the waiting room has read it. */}
      <WithSummary initialSummary={params.summary} isOutdated top={clock}>
        {summary => <Questions summary={summary} top={clock} />}
      </WithSummary>
      {call}
    </UrgentDialogContext>
  );
}

function Questions({ summary, top }: { summary: HealthProfileSummary; top: ReactNode }) {
  const { goBack } = useNavigation();
  const wizard = useWizard({
    variant: 'waitingRoom',
    summary,
    // Finishing returns to the previous screen and confirms with a toast, while `onLeave` goes
    // back without one.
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
