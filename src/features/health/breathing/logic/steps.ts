/*
 * Turns the four durations of a pattern into the steps of one breath. Durations of 0 drop out, so
 * 4000, 7000, 8000, 0 becomes three steps: in, hold and out.
 */
import type { TextKey } from '@/base/texts/text';
import type { BreathingPattern } from './patterns';

export interface ExerciseStep {
  id: 'inhale' | 'afterInhale' | 'exhale' | 'afterExhale';
  label: TextKey;
  sound: 'breatheIn' | 'hold' | 'breatheOut';
  duration: number;
  /** How full the lungs are at the end of the step. */
  breath: 0 | 1;
}

/**
 * Joined to a pattern's durations by index alone, so the order here has to stay the same as there.
 */
const kinds = [
  { id: 'inhale', label: 'BreatheExercise.breatheIn', sound: 'breatheIn', breath: 1 },
  { id: 'afterInhale', label: 'BreatheExercise.hold', sound: 'hold', breath: 1 },
  { id: 'exhale', label: 'BreatheExercise.breatheOut', sound: 'breatheOut', breath: 0 },
  { id: 'afterExhale', label: 'BreatheExercise.hold', sound: 'hold', breath: 0 },
] as const;

/** The steps of one breath. */
export const buildStepsMetadata = ({ steps }: BreathingPattern): ExerciseStep[] =>
  kinds.map((kind, index) => ({ ...kind, duration: steps[index]! })).filter(({ duration }) => duration > 0);

export const isHold = ({ sound }: ExerciseStep) => sound === 'hold';
