// A mail address, a phone or identity number, a token.
const personal = /[\w.+-]+@[\w.-]+|\+?\d(?:[\d -]{5,})\d|eyJ[\w.-]+/g;

/** A text for reports: the server's own words can say whose number or address something is about. */
export const withoutPersonalData = (text: string) => text.replace(personal, '…');
