import { advanceClock } from '../../../testing/clock';

test('a browser keeps the screen on after the user has visited another tab, until the last page that needs it closes', async () => {
  const locks: { released: boolean }[] = [];
  const request = async () => {
    const lock = { released: false, release: async () => void (lock.released = true) };
    locks.push(lock);
    return lock;
  };
  const page = Object.assign(new EventTarget(), { hidden: false });
  Object.assign(globalThis, { document: page, navigator: { wakeLock: { request } } });
  const { keepAwake } = require('./index.web') as typeof import('./index.web');
  const isScreenOn = async () => {
    await advanceClock(0);
    return locks.some(({ released }) => !released);
  };
  const setPageVisible = (isVisible: boolean) => {
    page.hidden = !isVisible;
    // The browser releases all locks.
    if (!isVisible) for (const lock of locks) lock.released = true;
    page.dispatchEvent(new Event('visibilitychange'));
  };

  keepAwake(true, 'waiting room');
  expect(await isScreenOn()).toBe(true);
  setPageVisible(false);
  expect(await isScreenOn()).toBe(false);
  setPageVisible(true);
  expect(await isScreenOn()).toBe(true);

  keepAwake(true, 'exercise');
  keepAwake(false, 'exercise');
  expect(await isScreenOn()).toBe(true);
  keepAwake(false, 'waiting room');
  expect(await isScreenOn()).toBe(false);
  // The page closes before the browser has created the lock.
  keepAwake(true, 'exercise');
  keepAwake(false, 'exercise');
  expect(await isScreenOn()).toBe(false);
});
