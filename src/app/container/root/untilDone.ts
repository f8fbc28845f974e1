const FIRST_PAUSE_MS = 2000;
const LONGEST_PAUSE_MS = 60_000;

/** Tries until it has worked, with growing pauses. Returns a function that gives up. */
export function untilDone(attempt: () => Promise<unknown>) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isWanted = true;
  const tryAgainAfter = (pause: number) => {
    if (isWanted) timer = setTimeout(tryOnce, pause, Math.min(2 * pause, LONGEST_PAUSE_MS));
  };
  const tryOnce = (pause: number) => void attempt().catch(() => tryAgainAfter(pause));
  tryOnce(FIRST_PAUSE_MS);
  return () => {
    isWanted = false;
    clearTimeout(timer);
  };
}
