/** An address choice is written as its id, "::" and its label. */
export const getAddressID = (choice?: string | null) => (choice ?? '').split('::')[0]!;

export function getAddressLabel(choice?: string | null) {
  const [id = '', label] = (choice ?? '').split('::');
  return label ?? id;
}
