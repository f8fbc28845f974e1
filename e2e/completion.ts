import type { Page } from '@playwright/test';

/** Runs inside the page: movements last as many frames on a busy machine, which take longer there. */
export async function framesToPass(count: number) {
  for (let frame = 0; frame < count; frame++) await new Promise(requestAnimationFrame);
}

/** Gives a function that waits until the page has all that it has asked for since, and has drawn it. */
export function completion(page: Page) {
  const awaited = new Set<object>();
  page.on('request', request => awaited.add(request));
  page.on('requestfinished', request => awaited.delete(request));
  page.on('requestfailed', request => awaited.delete(request));
  return async () => {
    do await page.evaluate(framesToPass, 10);
    while (awaited.size);
  };
}
