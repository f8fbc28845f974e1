/** What is chosen in a group of values. A page outside this repository keeps a list of these, one for each group. */
export interface Chosen {
  title: string;
  value: string;
}

const indexOf = (list: Chosen[], title: string, value?: string) =>
  list.findIndex(chosen => chosen.title === title && (value === undefined || chosen.value === value));

export const isChosen = (list: Chosen[], title: string, value: string) => indexOf(list, title, value) >= 0;

/** Chooses a value, or lets it go, in the page's own list: it goes on with that one. */
export function pressIn(list: Chosen[], title: string, value: string) {
  const [itself, ofGroup] = [indexOf(list, title, value), indexOf(list, title)];
  if (itself >= 0) list.splice(itself, 1);
  else if (ofGroup >= 0) list[ofGroup]!.value = value;
  else list.push({ title, value });
}
