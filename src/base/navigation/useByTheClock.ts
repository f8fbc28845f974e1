import { useState } from 'react';
import { useInFront } from './useInFront';

/**
 * For what changes with the time alone. Calls `ask` every `everyMs` while the screen is in front, and on each return.
 */
export function useByTheClock<Value>(ask: () => Value, everyMs: number) {
  const [value, setValue] = useState(ask);
  useInFront(() => {
    const look = () => setValue(ask());
    look();
    const timer = setInterval(look, everyMs);
    return () => clearInterval(timer);
  });
  return value;
}
