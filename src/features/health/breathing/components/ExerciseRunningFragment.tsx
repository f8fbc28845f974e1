import { StyleSheet, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { pulse } from '@/platform/haptics';
import type { BreathingPattern } from '../logic/patterns';
import { isHold, buildStepsMetadata, type ExerciseStep } from '../logic/steps';
import { useExerciseLoop } from '../logic/useExerciseLoop';
import { useHasRendered } from '../logic/useHasRendered';
import { AnimatedDots } from './AnimatedDots';
import { BreathingAnimation } from './BreathingAnimation';
import { StepDescription } from './StepDescription';

interface Props {
  pattern: BreathingPattern;
  isNight: boolean;
  /** Called as each step begins, to play its sound. */
  onStep: (step: ExerciseStep) => void;
}

/** Runs the exercise. Each step has a movement, a sound and a vibration. */
export function ExerciseRunningFragment({ pattern, isNight, onStep }: Props) {
  const t = useText();
  const { step, count } = useExerciseLoop(buildStepsMetadata(pattern), nextStep => {
    onStep(nextStep);
    pulse();
  });
  // The animation starts breathed out, so that it also shows the first breath in.
  const breath = useHasRendered() ? step.breath : 0;
  return (
    <View style={styles.whole}>
      <BreathingAnimation breath={breath} ms={step.duration} isGlowing={isNight} />
      <View accessibilityLiveRegion="polite" style={styles.texts}>
        <StepDescription key={count} label={t(step.label)} ms={step.duration} />
        {isHold(step) && <AnimatedDots key={`dots ${count}`} ms={step.duration} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  whole: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  texts: { minHeight: 72, alignItems: 'center' },
});
