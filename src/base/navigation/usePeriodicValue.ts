import { useState } from 'react';
import { useWhileFocused } from './useWhileFocused';
import { useOnVisible } from './useOnVisible';

/**
 * A value that depends on the time alone. Calls `compute` every `everyMs` while the screen is focused, and on each return
 * to the screen or to the application, since timers stop while a phone sleeps. Nothing else makes it call `compute`
 * again, so `compute` must not read anything else that changes.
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
