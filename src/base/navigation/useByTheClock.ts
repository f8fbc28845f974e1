import { useState } from 'react';
import { useInFront } from './useInFront';
import { useWhenSeen } from './useWhenSeen';

/**
 * For what changes with the time alone. Calls `ask` every `everyMs` while the screen is in front, and on each return to it
 * or to the application: a phone that sleeps stops the clocks in it. When something else changes it doesn't ask
 * again, so `ask` reads nothing else.
 */
export function useByTheClock<Value>(ask: () => Value, everyMs: number) {
  const [value, setValue] = useState(ask);
  const look = () => setValue(ask());
  useWhenSeen(look);
  useInFront(() => {
    const timer = setInterval(look, everyMs);
    return () => clearInterval(timer);
  });
  return value;
}
