import type { BackButton } from './types';

const handlers: (() => boolean)[] = [];
let isListening = false;
let isLeaving = false;

/** The browser's back button removes an entry from the history, so this adds an entry for the button to remove. */
const addHistoryEntry = () => history.pushState(null, '');

function onPress() {
  const isHandled = [...handlers].reverse().some(handler => handler());
  if (isHandled && !isLeaving) addHistoryEntry();
  else history.back();
}

function listen() {
  if (isListening) return;
  isListening = true;
  addHistoryEntry();
  window.addEventListener('popstate', onPress);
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
