import type { AlertButton } from 'react-native';

interface Options {
  /** Pressing outside the message closes it, unless this is false. */
  cancelable?: boolean;
}

/** Shows the system's message box above all other content. Its button can run a function. */
export type ShowAlert = (title: string, message?: string, button?: AlertButton, options?: Options) => void;
