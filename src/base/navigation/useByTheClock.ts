import { useState } from 'react';
import { useInFront } from './useInFront';

/** What changes with the time alone: asked again every so often while the screen is in front, and on each return. */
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
