/*
 * Shows one page of the first health questions: progress, the heading, the inputs in `StepBody`,
 * and the buttons. The answers, the current step and the moves between pages live in the `wizard`
 * object from the parent, so this component only loads the questions and passes events on. The
 * submit button runs `next` with `isConfirmed: false` and hands the result to `scrollToField`,
 * while `onConfirm` in `StepBody` runs the same mutation with `isConfirmed: true`.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { useScrollToField } from '@/components/fields/useScrollToField';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { LiveText } from '@/components/visibility/LiveText';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { backButton } from '@/platform/backButton';
import { useQuery } from '@/server/network/useQuery';
import { HealthHeader } from '../../components/HealthHeader';
import { contentOf, readQuestions } from '../../logic/questions';
import { steps } from '../logic/steps';
import type { useWizard } from '../logic/useWizard';
import { StepBody } from './StepBody';
import { StepsDone } from './StepsDone';

interface Props {
  wizard: ReturnType<typeof useWizard>;
  /** Shown above the questions. */
  top?: ReactNode;
}

/** The first questions about the user's health, one on each page. */
export function Wizard({ wizard, top }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // Until the questions are there, the submit button stays disabled, so nobody can pass a page
  // whose question hasn't been shown.
  const questions = useQuery('questions', readQuestions);
  // `skip` can be missing, and then the page has no button for skipping.
  const { step, pageIndex, count, next, skip } = wizard;
  // A page has a single question, so one field name is enough. It marks the view around `StepBody`
  // as the place to scroll to.
  const { scroll, getFieldProps, scrollToField } = useScrollToField<'answer'>();

  // The phone's own back button also returns to the previous question.
  const isFocused = useIsFocused();
  // The effect event reads the latest `wizard` on each press, so the effect below needn't
  // subscribe again whenever an answer changes.
  const goBack = useEffectEvent(() => {
    wizard.back();
    return true;
  });
  // The effect returns what `backButton.on` returns, and React calls that as the cleanup. The
  // dependency is the comparison, not the index: going from page 0 to 1 subscribes, but going from
  // 1 to 2 changes nothing. On the first page, or while another screen has the focus, the press
  // isn't handled here.
  useEffect(
    () => (isFocused && pageIndex > 0 ? backButton.on(() => goBack()) : undefined),
    [isFocused, pageIndex > 0],
  );

  return (
    <Screen
      scrollViewRef={scroll}
      header={
        <>
          <HealthHeader
            isForAccountHolder
            headerTitle={t('HealthProfileOnboarding.title')}
            leftImageOnClick={wizard.back}
          />
          {top}
        </>
      }
      footer={
        <>
          <ThemedSubmitButton
            title={t(wizard.nextLabel)}
            onPress={async () => scrollToField((await next.mutateAsync({ isConfirmed: false })) ?? undefined)}
            isBusy={next.isPending}
            disabled={!questions.data}
          />
          {skip && <ThemedTransparentButton title={t('HealthProfile.skipThisQuestion')} onPress={skip} />}
        </>
      }
    >
      <SensitiveView style={styles.page}>
        <StepsDone pageIndex={pageIndex} count={count} />
        <QueryBody query={questions}>
          {all => {
            // `steps` maps the wizard's step to the name under which the server's questions hold
            // its title and description.
            const { title, description } = contentOf(all, steps[step]);
            return (
              <>
                <View style={styles.head}>
                  {/* After "next", this heading changes while the focus stays on the button, so it's announced. */}
                  <LiveText accessibilityRole="header" style={styles.title}>
                    {title}
                  </LiveText>
                  <Text style={styles.description}>{description}</Text>
                </View>
                <View {...getFieldProps('answer')}>
                  <StepBody
                    step={step}
                    questions={all}
                    answers={wizard.answers}
                    onAnswer={wizard.answer}
                    errorKey={wizard.errorKey}
                    addedMeanwhile={wizard.addedMeanwhile}
                    typo={wizard.typo}
                    onConfirm={() => void next.mutateAsync({ isConfirmed: true })}
                  />
                </View>
              </>
            );
          }}
        </QueryBody>
      </SensitiveView>
    </Screen>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    page: { flexGrow: 1, gap: 20 },
    head: { gap: 8 },
    title: { ...typography.large_title_bold, color: text.text_heading },
    description: { ...typography.subhead_regular, color: text.text_body },
  });
