/** Converts records to the items of a picker, with the texts of two fields. */
export const convertArrayIntoPickerData = <Item extends object>(
  records: readonly Item[],
  labelKey: keyof Item,
  valueKey: keyof Item,
) => records.map(record => ({ value: String(record[valueKey]), label: String(record[labelKey]) }));
