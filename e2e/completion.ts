import type { Page } from '@playwright/test';

/** Runs inside the page: movements last as many frames on a busy machine, which take longer there. */
export async function framesToPass(count: number) {
  for (let frame = 0; frame < count; frame++) await new Promise(requestAnimationFrame);
}

/** Runs inside the page: what fades or slides comes to its end. What goes on for good doesn't. */
export async function movementsToEnd() {
  const ending = document
    .getAnimations()
    .filter(
      ({ effect, playState }) => playState === 'running' && effect?.getTiming().iterations !== Infinity,
    );
  await Promise.allSettled(ending.map(({ finished }) => finished));
}

/** The browser says nothing of the end of a request whose frame has gone. */
const LOST_MS = 30_000;

/** Gives a function that waits until the page has all that it has asked for since, and has drawn it. */
export function completion(page: Page) {
  const awaited = new Map<object, number>();
  page.on('request', request => awaited.set(request, Date.now()));
  page.on('requestfinished', request => awaited.delete(request));
  page.on('requestfailed', request => awaited.delete(request));
  return async () => {
    do await page.evaluate(framesToPass, 10);
    while ([...awaited.values()].some(begin => Date.now() - begin < LOST_MS));
    await page.evaluate(movementsToEnd);
  };
}
