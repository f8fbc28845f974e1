/** The digits in a text. Arabic digits are converted. */
export const extractDigits = (text: string, maxLength: number) =>
  text
    .replace(/[٠-٩]/g, digit => `${'٠١٢٣٤٥٦٧٨٩'.indexOf(digit)}`)
    .replace(/\D/g, '')
    .slice(0, maxLength);
