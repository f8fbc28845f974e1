import { useEffect, useRef, useState } from 'react';
import { bindToSession, onSessionEnd } from '@/base/helpers/sessionBound';
import { showLoader } from './loader';

/**
 * Changes something on the server: books, pays, adds or deletes. A second press while the first one runs does nothing,
 * and `isPending` disables the control until then. If the session ends, the run ends with it, and its promise never
 * settles. With 'covering' the loader covers the page meanwhile, and the user can only leave it.
 */
export function useMutation<Args extends unknown[], Result>(
  act: (...args: Args) => Promise<Result>,
  appearance?: 'covering',
) {
  const running = useRef(false);
  const hideLoader = useRef<() => void>(undefined);
  const [isPending, setIsPending] = useState(false);

  function updatePending(isRunning: boolean) {
    running.current = isRunning;
    setIsPending(isRunning);
    hideLoader.current?.();
    hideLoader.current = isRunning && appearance ? showLoader() : undefined;
  }
  useEffect(() => onSessionEnd(() => updatePending(false)), []);

  async function mutateAsync(...args: Args): Promise<Result | undefined> {
    if (running.current) return undefined;
    updatePending(true);
    try {
      return await bindToSession(act(...args));
    } finally {
      updatePending(false);
    }
  }
  return { mutateAsync, isPending };
}
