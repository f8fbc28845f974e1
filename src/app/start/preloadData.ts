import { persistor } from '@/base/store/handle';

const LIMIT_MS = 1000;

/** Resolves once the stored state is restored. `isInTime` is false when the start has to go on without it. */
export const restored = (limitMs = Infinity) =>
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

/** Waits for the restored state, but never longer than a second, and never fails. */
export const preloadData = () => restored(LIMIT_MS);
