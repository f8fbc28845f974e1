import type { BackButton } from './types';

const handlers: (() => boolean)[] = [];
let isListening = false;
let isLeaving = false;

/** The browser's button removes an entry from the history, so there has to be one more for it. */
const putEntry = () => history.pushState(null, '');

function onPress() {
  const isHandled = [...handlers].reverse().some(handler => handler());
  if (isHandled && !isLeaving) putEntry();
  else history.back();
}

function listen() {
  if (isListening) return;
  isListening = true;
  putEntry();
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
