import type { AlertButton } from 'react-native';

/** The browser's own message box, which stands above everything else. It has a button of its own for any. */
export function showAlert(title: string, message = '', button?: AlertButton) {
  window.alert(`${title}\n${message}`.trim());
  button?.onPress?.();
}
