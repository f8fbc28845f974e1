import { useEffect, useEffectEvent, useState } from 'react';
import type { ExerciseStep } from './steps';

/** Repeats the steps as long as the screen is open. Calls `onStep` at the beginning of each step. */
export function useExerciseLoop(steps: readonly ExerciseStep[], onStep: (step: ExerciseStep) => void) {
  const [count, setCount] = useState(0);
  const step = steps[count % steps.length]!;
  const notify = useEffectEvent(onStep);
  useEffect(() => {
    notify(step);
    const next = setTimeout(() => setCount(count + 1), step.duration);
    return () => clearTimeout(next);
  }, [count]);
  return { step, count };
}
