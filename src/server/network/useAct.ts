import { useEffect, useRef, useState } from 'react';
import { ofSession, onSessionEnd } from '@/base/helpers/sessionBound';

/**
 * Books, pays, adds, deletes: one run at a time. Pressing again while it runs does nothing, and `isActing` keeps the
 * control off until the answer has come, however it comes. With the session the run ends, and what waits for it.
 */
export function useAct<Args extends unknown[], Result>(act: (...args: Args) => Promise<Result>) {
  const running = useRef(false);
  const [isActing, setIsActing] = useState(false);

  function show(isRunning: boolean) {
    running.current = isRunning;
    setIsActing(isRunning);
  }
  useEffect(() => onSessionEnd(() => show(false)), []);

  async function run(...args: Args): Promise<Result | undefined> {
    if (running.current) return undefined;
    show(true);
    try {
      return await ofSession(act(...args));
    } finally {
      show(false);
    }
  }
  return { run, isActing };
}
