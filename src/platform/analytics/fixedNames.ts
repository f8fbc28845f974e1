const known = new Set<unknown>();

/**
 * Names that stand in the code. Unlike what was read somewhere, such as the name of a medicine, they say nothing of a
 * person, so they may stand in reports that leave the device.
 */
export function fixedNames<const Names extends object>(names: Names): Names {
  for (const name of Object.values(names)) known.add(name);
  return names;
}

export const isFixedName = (text: unknown) => known.has(text);
