const FIRST_DELAY_MS = 2000;
const MAX_DELAY_MS = 60_000;

/** Repeats the attempt until it succeeds, with growing delays. Returns a function that stops it. */
export function retryUntilDone(attempt: () => Promise<unknown>) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isActive = true;
  const scheduleRetry = (delayMs: number) => {
    if (isActive) timer = setTimeout(tryOnce, delayMs, Math.min(2 * delayMs, MAX_DELAY_MS));
  };
  const tryOnce = (delayMs: number) => void attempt().catch(() => scheduleRetry(delayMs));
  tryOnce(FIRST_DELAY_MS);
  return () => {
    isActive = false;
    clearTimeout(timer);
  };
}
