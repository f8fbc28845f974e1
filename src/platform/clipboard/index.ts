import { setStringAsync } from 'expo-clipboard';

/** Puts a text on the clipboard. */
export const copyText = (text: string) => setStringAsync(text);
