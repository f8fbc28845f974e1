import type { Page } from '@playwright/test';

/** Runs in the page. Waits for frames instead of a time, since a busy machine renders them more slowly. */
export async function waitForFrames(count: number) {
  for (let frame = 0; frame < count; frame++) await new Promise(requestAnimationFrame);
}

/** Runs in the page. Waits for the end of all animations, except endless ones. */
export async function waitForAnimations() {
  const animations = document
    .getAnimations()
    .filter(
      ({ effect, playState }) => playState === 'running' && effect?.getTiming().iterations !== Infinity,
    );
  // On a covered page, an animation can stop halfway without an event, so the time is limited.
  const longestMs = Math.max(
    0,
    ...animations.map(({ effect }) => Number(effect?.getComputedTiming().endTime ?? 0)),
  );
  const timeout = new Promise(resolve => setTimeout(resolve, longestMs + 1000));
  await Promise.race([Promise.allSettled(animations.map(({ finished }) => finished)), timeout]);
}

/** After this time a request counts as finished: the browser doesn't report the end if its frame was removed. */
const REQUEST_TIMEOUT_MS = 30_000;

/** Returns a function that waits until all requests of the page have an answer, and the page is rendered. */
export function createIdleWaiter(page: Page) {
  const openRequests = new Map<object, number>();
  page.on('request', request => openRequests.set(request, Date.now()));
  page.on('requestfinished', request => openRequests.delete(request));
  page.on('requestfailed', request => openRequests.delete(request));
  return async () => {
    do await page.evaluate(waitForFrames, 10);
    while ([...openRequests.values()].some(begin => Date.now() - begin < REQUEST_TIMEOUT_MS));
    await page.evaluate(waitForAnimations);
  };
}
