const registeredNames = new Set<unknown>();

/**
 * Registers names that are written in the code, and returns them. Unlike loaded data, such as the name of a medicine,
 * they reveal nothing about a person, so reports that leave the device may contain them.
 */
export function fixedNames<const Names extends object>(names: Names): Names {
  for (const name of Object.values(names)) registeredNames.add(name);
  return names;
}

export const isFixedName = (text: unknown) => registeredNames.has(text);
