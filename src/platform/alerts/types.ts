import type { AlertButton } from 'react-native';

interface Options {
  /** Unless it is false, a tap beside the message closes it, too. */
  cancelable?: boolean;
}

/** The system's own message box, which stands above everything else. Its button can lead somewhere. */
export type ShowAlert = (title: string, message?: string, button?: AlertButton, options?: Options) => void;
