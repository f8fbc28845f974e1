import { setStringAsync } from 'expo-clipboard';

/** Copies a text to the clipboard. */
export const copyText = (text: string) => setStringAsync(text);
