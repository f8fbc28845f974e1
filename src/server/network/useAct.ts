import { useRef, useState } from 'react';

/**
 * Books, pays, adds, deletes: one run at a time. Pressing again while it runs does nothing, and `isActing` keeps the
 * control off until the answer has come, however it comes.
 */
export function useAct<Args extends unknown[], Result>(act: (...args: Args) => Promise<Result>) {
  const running = useRef(false);
  const [isActing, setIsActing] = useState(false);

  async function run(...args: Args): Promise<Result | undefined> {
    if (running.current) return undefined;
    running.current = true;
    setIsActing(true);
    try {
      return await act(...args);
    } finally {
      running.current = false;
      setIsActing(false);
    }
  }
  return { run, isActing };
}
