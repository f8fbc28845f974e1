import type { ShowAlert } from './types';

/**
 * A browser's message box always has its own button, which is the only way to close it. So the options have no effect.
 */
export const showAlert: ShowAlert = (title, message = '', button) => {
  window.alert(`${title}\n${message}`.trim());
  button?.onPress?.();
};
