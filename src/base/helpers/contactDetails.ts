/** "+971-501234567" as it is shown: "+971 50-123-4567". */
export function mobileNumberFormatter<Text extends string | null | undefined>(text: Text): Text | string {
  if (!text?.includes('-')) return text;
  const [country, ...rest] = text.split('-');
  const number = rest.join('').trim();
  const [start, middle, end] = [number.slice(0, 2), number.slice(2, 5), number.slice(5)];
  if (number.length > 6) return `${country} ${start}-${middle}-${end}`;
  return `${country} ${number.length > 3 ? `${start}-${middle}${end}` : number}`;
}

/** The calling code and the number of a stored "+971-501234567"; a number without "-" has no code. */
export function getSeparatedPhoneNumber(mobileNumber?: string | null) {
  const [countryCode, ...number] = (mobileNumber ?? '').split('-');
  return number.length
    ? { countryCode: countryCode!, phoneNumber: number.join('') }
    : { countryCode: '', phoneNumber: countryCode! };
}

const masked = (text: string, shown: number) =>
  text.slice(0, shown) + '*'.repeat(Math.max(0, text.length - shown));

/**
 * "sara.ali@example.com" as "sar*****@ex*****.com", enough to know one's own address by.
 *
 * @public
 */
export function maskEmailID(address?: string | null) {
  if (!address) return '';
  const [person = '', domain] = address.split('@');
  const hidden = masked(person, person.length > 3 ? 3 : 1);
  if (domain === undefined) return hidden;
  const [name = '', ending] = domain.split('.');
  return `${hidden}@${masked(name, 2)}${ending === undefined ? '' : `.${ending}`}`;
}
