import type { ShowAlert } from './types';

/** A browser's has a button of its own for any, and nothing else closes it. */
export const showAlert: ShowAlert = (title, message = '', button) => {
  window.alert(`${title}\n${message}`.trim());
  button?.onPress?.();
};
