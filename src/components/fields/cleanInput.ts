import type { TextInputProps } from 'react-native';

/** The invisible marks in texts from other apps. U+200C and U+200D aren't among them: Persian words and emoji need both. */
const invisibleMarks = /[\u00AD\u061C\u200B\u200E\u200F\u202A-\u202E\u2060-\u2069\uFEFF\uFFFC]/g;

/**
 * Cleans what the user has typed, pasted or accepted as a suggestion, so that names, numbers and codes are found.
 * Passwords and texts with several lines stay as they are.
 */
export function cleanInput(
  text: string,
  { multiline, secureTextEntry, keyboardType, inputMode }: TextInputProps,
) {
  // In a password field, `secureTextEntry` is false while the password is visible.
  if (multiline || secureTextEntry !== undefined) return text;
  const cleanText = text.replace(invisibleMarks, '').replace(/[‘’]/g, "'").replace(/[–—]/g, '-');
  // In other fields, the blank may be followed by a second word.
  return keyboardType === 'email-address' || inputMode === 'email' ? cleanText.trim() : cleanText;
}
