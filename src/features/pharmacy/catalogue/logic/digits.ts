/** The digits of what somebody types, in those of either language. */
export const digitsOf = (typed: string, most: number) =>
  typed
    .replace(/[٠-٩]/g, digit => `${'٠١٢٣٤٥٦٧٨٩'.indexOf(digit)}`)
    .replace(/\D/g, '')
    .slice(0, most);
