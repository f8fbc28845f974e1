import type { BackButton } from './types';

const handlers: (() => boolean)[] = [];
let isLeaving = false;

/** The browser's button takes an entry off the history. This one of ours is there for it to take. */
const putEntry = () => history.pushState(null, '');

function onPress() {
  const isHandled = handlers.toReversed().some(handler => handler());
  if (isHandled && !isLeaving) putEntry();
  else history.back();
}

export const backButton: BackButton = {
  on(handler) {
    if (!handlers.length) {
      putEntry();
      window.addEventListener('popstate', onPress);
    }
    handlers.push(handler);
    return () => void handlers.splice(handlers.indexOf(handler), 1);
  },
  exit() {
    isLeaving = true;
  },
};
