import type { TextKey } from '@/base/texts/text';

export interface BreathingPattern {
  id: string;
  name: TextKey;
  description: TextKey;
  /** Milliseconds for breathing in, holding, breathing out and holding. Steps of 0 are left out. */
  steps: readonly [number, number, number, number];
}

export const patternPresets: readonly BreathingPattern[] = [
  {
    id: 'reflection',
    name: 'BreatheExercise.reflection',
    description: 'BreatheExercise.reflectionDescription',
    steps: [4000, 2000, 4000, 2000],
  },
  {
    id: 'De-stress',
    name: 'BreatheExercise.deStress',
    description: 'BreatheExercise.deStressDescription',
    steps: [4000, 7000, 8000, 0],
  },
  {
    id: 'Calm-Focus',
    name: 'BreatheExercise.calmFocus',
    description: 'BreatheExercise.calmFocusDescription',
    steps: [5000, 0, 5000, 0],
  },
  {
    id: 'General-Wellness',
    name: 'BreatheExercise.generalWellness',
    description: 'BreatheExercise.generalWellnessDescription',
    steps: [4000, 4000, 4000, 4000],
  },
];

/** Undefined for an unknown id, because a link can contain any id. */
export const patternOf = (id?: string) => patternPresets.find(pattern => pattern.id === id);
