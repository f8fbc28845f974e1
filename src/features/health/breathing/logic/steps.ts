import type { BreathingPattern } from './patterns';

export interface ExerciseStep {
  id: 'inhale' | 'afterInhale' | 'exhale' | 'afterExhale';
  /** English in every language: the exercises are known by these words. */
  label: string;
  sound: 'breatheIn' | 'hold' | 'breatheOut';
  duration: number;
  /** How full the lungs are at its end. */
  breath: 0 | 1;
}

const kinds = [
  { id: 'inhale', label: 'Breathe In', sound: 'breatheIn', breath: 1 },
  { id: 'afterInhale', label: 'Hold your breath', sound: 'hold', breath: 1 },
  { id: 'exhale', label: 'Breathe Out', sound: 'breatheOut', breath: 0 },
  { id: 'afterExhale', label: 'Hold your breath', sound: 'hold', breath: 0 },
] as const;

/** The steps of one breath. */
export const buildStepsMetadata = ({ steps }: BreathingPattern): ExerciseStep[] =>
  kinds.map((kind, index) => ({ ...kind, duration: steps[index]! })).filter(({ duration }) => duration > 0);

export const isHold = ({ sound }: ExerciseStep) => sound === 'hold';
