import type { Page } from '@playwright/test';

/** Runs inside the page. Waits for frames and not for a time, since a busy machine draws them more slowly. */
export async function framesToPass(count: number) {
  for (let frame = 0; frame < count; frame++) await new Promise(requestAnimationFrame);
}

/** Runs inside the page. Waits for the end of all movements but those that go on for good. */
export async function movementsToEnd() {
  const ending = document
    .getAnimations()
    .filter(
      ({ effect, playState }) => playState === 'running' && effect?.getTiming().iterations !== Infinity,
    );
  // On a page that another one covers a movement can stop halfway, and says nothing any more.
  const longest = Math.max(
    0,
    ...ending.map(({ effect }) => Number(effect?.getComputedTiming().endTime ?? 0)),
  );
  const isOver = new Promise(resolve => setTimeout(resolve, longest + 1000));
  await Promise.race([Promise.allSettled(ending.map(({ finished }) => finished)), isOver]);
}

/** After this time a request counts as ended: the browser doesn't report that of a frame that was removed. */
const LOST_MS = 30_000;

/** Gives a function that waits until every request of the page is answered, and the page drawn. */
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
