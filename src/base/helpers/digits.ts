/** Arabic-Indic digits, also in their Persian forms, as Latin ones. */
export const convertArabicToEnglishNumbers = (text: string) =>
  text.replace(/[٠-٩۰-۹]/g, digit => String(digit.charCodeAt(0) % 16));
