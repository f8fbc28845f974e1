import { setStringAsync } from 'expo-clipboard';

/** Keeps a text, to be put in elsewhere. */
export const copyText = (text: string) => setStringAsync(text);
