/** The selected value of a group. Pages outside this repository have an array of these, one for each group. */
export interface SelectedItem {
  title: string;
  value: string;
}

const findIndex = (list: SelectedItem[], title: string, value?: string) =>
  list.findIndex(item => item.title === title && (value === undefined || item.value === value));

export const isItemSelected = (list: SelectedItem[], title: string, value: string) =>
  findIndex(list, title, value) >= 0;

/** Selects or deselects a value. This changes the array of the outside page, which continues to use that array. */
export function toggleItem(list: SelectedItem[], title: string, value: string) {
  const [valueIndex, groupIndex] = [findIndex(list, title, value), findIndex(list, title)];
  if (valueIndex >= 0) list.splice(valueIndex, 1);
  else if (groupIndex >= 0) list[groupIndex]!.value = value;
  else list.push({ title, value });
}
