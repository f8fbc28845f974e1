import { joinLabels } from '@/components/visibility/joinLabels';

const MAX_LENGTH = 90;

/** Returns as many complete product names as fit on a card, and the number of the others. */
export function summarizeNames(names: readonly string[] = []) {
  const visibleNames: string[] = [];
  for (const name of names) {
    if (joinLabels(...visibleNames, name).length > MAX_LENGTH) break;
    visibleNames.push(name);
  }
  if (!visibleNames.length && names[0]) visibleNames.push(names[0].slice(0, MAX_LENGTH - 1));
  return { text: joinLabels(...visibleNames), hiddenCount: names.length - visibleNames.length };
}
