const users = new Set<string>();
let lock = Promise.resolve<WakeLockSentinel | undefined>(undefined);

/** One after the other: what is asked for while the page closes is given back, too. */
function adjust() {
  lock = lock
    .then(async held => {
      if (users.size === 0) await held?.release();
      else if (!document.hidden && (!held || held.released)) return navigator.wakeLock.request('screen');
      return held;
    })
    // Some browsers can't do it, others refuse when the battery is low.
    .catch(() => undefined);
}

// Browsers let the screen go dark again as soon as somebody has looked at another tab.
document.addEventListener('visibilitychange', adjust);

export function keepAwake(isOn: boolean, user: string) {
  if (isOn) users.add(user);
  else users.delete(user);
  adjust();
}
