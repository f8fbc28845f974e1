// Matches e-mail addresses, phone and identity numbers, and tokens.
const personalDataPattern = /[\w.+-]+@[\w.-]+|\+?\d(?:[\d \u00a0-]{5,})\d|eyJ[\w.-]+/g;

/**
 * Removes personal data from a text for reports, since messages of the server can contain a phone number or an address.
 */
export const removePersonalData = (text: string) => text.replace(personalDataPattern, '…');
