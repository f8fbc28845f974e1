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
