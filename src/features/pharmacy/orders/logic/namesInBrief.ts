import { joinLabels } from '@/components/visibility/joinLabels';

const MOST_LETTERS = 90;

/** As many whole names of products as a card has room for, and how many others there are. */
export function namesInBrief(names: readonly string[] = []) {
  const shown: string[] = [];
  for (const name of names) {
    if (joinLabels(...shown, name).length > MOST_LETTERS) break;
    shown.push(name);
  }
  if (!shown.length && names[0]) shown.push(names[0].slice(0, MOST_LETTERS - 1));
  return { text: joinLabels(...shown), others: names.length - shown.length };
}
