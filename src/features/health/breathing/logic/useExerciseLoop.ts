import { useEffect, useEffectEvent, useState } from 'react';
import type { ExerciseStep } from './steps';

/** Goes through the steps again and again while the screen shows them. `onStep` is called as each begins. */
export function useExerciseLoop(steps: readonly ExerciseStep[], onStep: (step: ExerciseStep) => void) {
  const [count, setCount] = useState(0);
  const step = steps[count % steps.length]!;
  const tell = useEffectEvent(onStep);
  useEffect(() => {
    tell(step);
    const next = setTimeout(() => setCount(count + 1), step.duration);
    return () => clearTimeout(next);
  }, [count]);
  return { step, count };
}
