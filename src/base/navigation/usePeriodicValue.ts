import { useState } from 'react';
import { useOnVisible } from './useOnVisible';
import { useWhileFocused } from './useWhileFocused';

/**
 * A value that only depends on the time. `compute` runs every `intervalMs` milliseconds while the screen is focused,
 * and when the user returns to the screen or the app, since timers stop while a phone sleeps. Other changes don't
 * update the value, so `compute` must not read anything else that changes.
 */
export function usePeriodicValue<Value>(compute: () => Value, intervalMs: number) {
  const [value, setValue] = useState(compute);
  const update = () => setValue(compute());
  useOnVisible(update);
  useWhileFocused(() => {
    const timer = setInterval(update, intervalMs);
    return () => clearInterval(timer);
  });
  return value;
}
