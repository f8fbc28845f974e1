import type { BackButton } from './types';

const handlers: (() => boolean)[] = [];
let isListening = false;
let isLeaving = false;
let isRemovingEntries = false;

/**
 * How many entries the app has added to the browser's history, up to the current one. Each entry has its number as its
 * state, also after the page is loaded again.
 */
let position = Number(history.state);

/** Adds an entry for the back button to remove. Otherwise the button would leave the app. */
export function addHistoryEntry() {
  position += 1;
  history.pushState(position, '');
}

/** Removes an entry that the app has added, with all later ones. This doesn't count as a press on the back button. */
export function removeHistoryEntries(count: number) {
  isRemovingEntries = true;
  history.go(-count);
}

/**
 * Removes the latest entry that the app has added, with all entries that frames have added since. Does nothing in older
 * browsers.
 */
export function removeLatestHistoryEntry() {
  if (!window.navigation) return;
  isRemovingEntries = true;
  window.navigation.back();
}

function onPopState() {
  const previousPosition = position;
  position = Number(history.state);
  const isPress = position < previousPosition && !isRemovingEntries;
  isRemovingEntries = false;
  if (!isPress) return;
  const isHandled = [...handlers].reverse().some(handler => handler());
  // The app returns to the removed entry. Browsers would skip a new one, because the user hasn't clicked since.
  if (isHandled && !isLeaving) history.go(1);
  else history.back();
}

function listen() {
  if (isListening) return;
  isListening = true;
  window.addEventListener('popstate', onPopState);
  if (position > 0) return;
  // Browsers also skip an entry that was added before the first click. Older ones don't know whether there was one.
  if (navigator.userActivation?.hasBeenActive) addHistoryEntry();
  else window.addEventListener('click', addHistoryEntry, { capture: true, once: true });
}

export const backButton: BackButton = {
  on(handler) {
    listen();
    handlers.push(handler);
    return () => void handlers.splice(handlers.indexOf(handler), 1);
  },
  exit() {
    isLeaving = true;
  },
};
