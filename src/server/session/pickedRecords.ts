/** An address choice is written as its id, "::" and its label. */
export const getAddressID = (choice?: string | null) => (choice ?? '').split('::')[0]!;

export function getAddressLabel(choice?: string | null) {
  const [id = '', label] = (choice ?? '').split('::');
  return label ?? id;
}

interface PickedFile {
  base64?: string;
  filename?: string;
  name?: string;
}

/** @public A picked picture as it is uploaded; nothing without its content. */
export const getBase64Image = ({ base64, filename, name }: PickedFile) =>
  base64 ? { data: base64, title: filename ?? name } : {};
