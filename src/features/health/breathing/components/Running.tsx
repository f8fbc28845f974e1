/*
 * Draws the step that `useSteps` returns, and passes its duration to the figure, the label and the
 * dots, so that they share one time. The callback reports a begun step to the caller and lets the
 * phone vibrate. `count` is part of the keys, so a new count mounts a fresh label and fresh dots,
 * even if the next step has the same text as the last one.
 */
import { StyleSheet, View } from 'react-native';
import { pulse } from '@/platform/haptics';
import { spokenIn } from '@/platform/screenReader';
import type { BreathingPattern } from '../logic/patterns';
import { isHold, stepsOf, type ExerciseStep } from '../logic/steps';
import { useSteps } from '../logic/useSteps';
import { BreathingFigure } from './BreathingFigure';
import { HoldDots } from './HoldDots';
import { StepLabel } from './StepLabel';

interface Props {
  pattern: BreathingPattern;
  isNight: boolean;
  /** Each step is heard as it begins. */
  onStep: (step: ExerciseStep) => void;
}

/** Breath after breath: to see, to hear and to feel. */
export function Running({ pattern, isNight, onStep }: Props) {
  const { step, count } = useSteps(stepsOf(pattern), begun => {
    onStep(begun);
    pulse();
  });
  return (
    <View style={styles.whole}>
      <BreathingFigure breath={step.breath} ms={step.duration} isGlowing={isNight} />
      <View accessibilityLiveRegion="polite" {...spokenIn('en')} style={styles.words}>
        <StepLabel key={count} label={step.label} ms={step.duration} />
        {isHold(step) && <HoldDots key={`dots ${count}`} ms={step.duration} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  whole: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  words: { minHeight: 72, alignItems: 'center' },
});
