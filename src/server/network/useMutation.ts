import { useEffect, useRef, useState } from 'react';
import { bindToSession, onSessionEnd } from '@/base/helpers/sessionBound';
import { beginWait } from './waits';

/**
 * Books, pays, adds, deletes: one run at a time. Pressing again while it runs does nothing, and `isPending` keeps the
 * control off until the answer has come, however it comes. With the session the run ends, and what waits for it.
 * While one that is "covering" runs, nothing else on its page can be touched but the ways out.
 */
export function useMutation<Args extends unknown[], Result>(
  act: (...args: Args) => Promise<Result>,
  look?: 'covering',
) {
  const running = useRef(false);
  const endWait = useRef<() => void>(undefined);
  const [isPending, setIsActing] = useState(false);

  function show(isRunning: boolean) {
    running.current = isRunning;
    setIsActing(isRunning);
    endWait.current?.();
    endWait.current = isRunning && look ? beginWait() : undefined;
  }
  useEffect(() => onSessionEnd(() => show(false)), []);

  async function mutate(...args: Args): Promise<Result | undefined> {
    if (running.current) return undefined;
    show(true);
    try {
      return await bindToSession(act(...args));
    } finally {
      show(false);
    }
  }
  return { mutate, isPending };
}
