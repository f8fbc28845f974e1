/** Converts Arabic and Persian digits to Latin ones. */
export const convertArabicToEnglishNumbers = (text: string) =>
  text.replace(/[٠-٩۰-۹]/g, digit => String(digit.charCodeAt(0) % 16));
