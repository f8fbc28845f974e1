/** Formats "+971-501234567" as "+971 50-123-4567". */
export function mobileNumberFormatter<Text extends string | null | undefined>(text: Text): Text | string {
  if (!text?.includes('-')) return text;
  const [country, ...rest] = text.split('-');
  const number = rest.join('').trim();
  const [start, middle, end] = [number.slice(0, 2), number.slice(2, 5), number.slice(5)];
  if (number.length > 6) return `${country} ${start}-${middle}-${end}`;
  return `${country} ${number.length > 3 ? `${start}-${middle}${end}` : number}`;
}

/** Splits a stored "+971-501234567" into calling code and number. Without a "-", the code is "". */
export function getSeparatedPhoneNumber(mobileNumber?: string | null) {
  const [countryCode, ...number] = (mobileNumber ?? '').split('-');
  return number.length
    ? { countryCode: countryCode!, phoneNumber: number.join('') }
    : { countryCode: '', phoneNumber: countryCode! };
}

const mask = (text: string, visibleLength: number) =>
  text.slice(0, visibleLength) + '*'.repeat(Math.max(0, text.length - visibleLength));

/**
 * Masks "sara.ali@example.com" as "sar*****@ex*****.com", so that only its owner recognises the address.
 *
 * @public
 */
export function maskEmailID(address?: string | null) {
  if (!address) return '';
  const [person = '', domain] = address.split('@');
  const maskedPerson = mask(person, person.length > 3 ? 3 : 1);
  if (domain === undefined) return maskedPerson;
  const [name = '', ending] = domain.split('.');
  return `${maskedPerson}@${mask(name, 2)}${ending === undefined ? '' : `.${ending}`}`;
}
