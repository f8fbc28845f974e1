import { useState } from 'react';
import { useWhileFocused } from './useWhileFocused';
import { useOnVisible } from './useOnVisible';

/**
 * For what changes with the time alone. Calls `sendRequest` every `everyMs` while the screen is in front, and on each return to it
 * or to the application: a phone that sleeps stops the clocks in it. When something else changes it doesn't ask
 * again, so `sendRequest` reads nothing else.
 */
export function usePeriodicValue<Value>(compute: () => Value, everyMs: number) {
  const [value, setValue] = useState(compute);
  const look = () => setValue(compute());
  useOnVisible(look);
  useWhileFocused(() => {
    const timer = setInterval(look, everyMs);
    return () => clearInterval(timer);
  });
  return value;
}
