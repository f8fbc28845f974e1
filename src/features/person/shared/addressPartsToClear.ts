/** The parts of an address. Each part lies inside the one before it. */
const parts = ['country', 'state', 'city', 'area'] as const;
type Part = (typeof parts)[number];

/**
 * Returns the parts to clear when the user chooses another country, state or city: all parts inside the former one, so
 * that nobody searches for a district in the wrong city. An area that was typed before any of the others stays.
 */
export function addressPartsToClear(
  address: Partial<Record<Part, string>>,
  part: Part,
  newValue: string,
): readonly Part[] {
  const [, ...smallerParts] = parts.slice(parts.indexOf(part));
  const wasSet =
    address[part] || smallerParts.some(smallerPart => smallerPart !== 'area' && address[smallerPart]);
  return wasSet && address[part] !== newValue ? smallerParts : [];
}
