const pages = new Set<string>();
let lock = Promise.resolve<WakeLockSentinel | undefined>(undefined);

/**
 * Runs one change after the other, so that a lock is also released if the page closes while the browser still creates
 * it.
 */
function updateLock() {
  lock = lock
    .then(async currentLock => {
      if (pages.size === 0) await currentLock?.release();
      else if (!document.hidden && (!currentLock || currentLock.released))
        return navigator.wakeLock.request('screen');
      return currentLock;
    })
    // Some browsers don't support this, and others refuse when the battery is low.
    .catch(() => undefined);
}

// Browsers release the lock when the user opens another tab, so request it again afterwards.
document.addEventListener('visibilitychange', updateLock);

export function keepAwake(isOn: boolean, page: string) {
  if (isOn) pages.add(page);
  else pages.delete(page);
  updateLock();
}
