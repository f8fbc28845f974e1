import { advanceClock } from '../../../testing/clock';

test('a browser keeps the screen on after a look at another tab, until the last page that needs it closes', async () => {
  const locks: { released: boolean }[] = [];
  const request = async () => {
    const lock = { released: false, release: async () => void (lock.released = true) };
    locks.push(lock);
    return lock;
  };
  const page = Object.assign(new EventTarget(), { hidden: false });
  Object.assign(globalThis, { document: page, navigator: { wakeLock: { request } } });
  const { keepAwake } = require('./index.web') as typeof import('./index.web');
  const isOn = async () => {
    await advanceClock(0);
    return locks.some(({ released }) => !released);
  };
  const look = (isHere: boolean) => {
    page.hidden = !isHere;
    // The browser takes them all back.
    if (!isHere) for (const lock of locks) lock.released = true;
    page.dispatchEvent(new Event('visibilitychange'));
  };

  keepAwake(true, 'waiting room');
  expect(await isOn()).toBe(true);
  look(false);
  expect(await isOn()).toBe(false);
  look(true);
  expect(await isOn()).toBe(true);

  keepAwake(true, 'exercise');
  keepAwake(false, 'exercise');
  expect(await isOn()).toBe(true);
  keepAwake(false, 'waiting room');
  expect(await isOn()).toBe(false);
  // Closed before the browser has answered.
  keepAwake(true, 'exercise');
  keepAwake(false, 'exercise');
  expect(await isOn()).toBe(false);
});
