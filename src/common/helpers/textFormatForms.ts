const masked = (text: string, shown: number) =>
  text.slice(0, shown) + '*'.repeat(Math.max(0, text.length - shown));

/** "sara.ali@example.com" as "sar*****@ex*****.com", enough to know one's own address by. */
export function maskEmailID(address?: string | null) {
  if (!address) return '';
  const [person = '', domain] = address.split('@');
  const hidden = masked(person, person.length > 3 ? 3 : 1);
  if (domain === undefined) return hidden;
  const [name = '', ending] = domain.split('.');
  return `${hidden}@${masked(name, 2)}${ending === undefined ? '' : `.${ending}`}`;
}

/** The calling code and the number of a stored "+971-501234567"; a number without "-" has no code. */
export function getSeparatedPhoneNumber(mobileNumber?: string | null) {
  const [countryCode, ...number] = (mobileNumber ?? '').split('-');
  return number.length
    ? { countryCode: countryCode!, phoneNumber: number.join('') }
    : { countryCode: '', phoneNumber: countryCode! };
}

/** Records as the items of a picker, each with the texts of two of its fields. */
export const convertArrayIntoPickerData = <Item extends object>(
  records: readonly Item[],
  labelKey: keyof Item,
  valueKey: keyof Item,
) => records.map(record => ({ value: String(record[valueKey]), label: String(record[labelKey]) }));
