/** A value chosen in a group of filters, which is known by its title. */
export interface SelectedFilter {
  title: string;
  value: string;
}

const isSame = (one: SelectedFilter) => (other: SelectedFilter) =>
  one.title === other.title && one.value === other.value;

export const isChosen = (list: SelectedFilter[] | null | undefined, filter: SelectedFilter) =>
  list?.some(isSame(filter)) ?? false;

/** Chooses the value in its group, or takes it away if it was chosen. It changes the owner's own list. */
export function toggleFilter(list: SelectedFilter[], filter: SelectedFilter) {
  const at = list.findIndex(isSame(filter));
  const chosenBefore = list.find(({ title }) => title === filter.title);
  if (at >= 0) list.splice(at, 1);
  else if (chosenBefore) chosenBefore.value = filter.value;
  else list.push({ ...filter });
}
