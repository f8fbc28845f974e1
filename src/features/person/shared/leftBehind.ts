/** The parts of an address: each lies in the one before it. */
const parts = ['country', 'state', 'city', 'area'] as const;
type Part = (typeof parts)[number];

/**
 * What has to be emptied when another country, state or city is chosen: all that lies in the former one, so that nobody
 * is looked for in a district of another city. What was told before any of them was known stays.
 */
export function leftBehind(
  shown: Partial<Record<Part, string>>,
  part: Part,
  chosen: string,
): readonly Part[] {
  const [, ...inside] = parts.slice(parts.indexOf(part));
  const wasNamed = shown[part] || inside.some(one => one !== 'area' && shown[one]);
  return wasNamed && shown[part] !== chosen ? inside : [];
}
