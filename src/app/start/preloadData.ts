import { persistor } from '@/base/store/store';

const TIMEOUT_MS = 1000;

/** Resolves once the stored state is restored, or after `limitMs` with `isInTime` false. */
export const waitForStoredState = (limitMs = Infinity) =>
  new Promise<boolean>(resolve => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const end = (isInTime: boolean) => {
      clearTimeout(timer);
      stop();
      resolve(isInTime);
    };
    const stop = persistor.subscribe(() => persistor.getState().bootstrapped && end(true));
    if (limitMs < Infinity) timer = setTimeout(end, limitMs, false);
    if (persistor.getState().bootstrapped) end(true);
  });

/** Waits for the stored state, but only for a second, and never fails. */
export const preloadData = () => waitForStoredState(TIMEOUT_MS);
