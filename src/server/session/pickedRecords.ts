/** An address choice is a text with the id, "::" and the label. */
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

/** @public Prepares a selected picture for the upload. Returns an empty record if the picture has no content. */
export const getBase64Image = ({ base64, filename, name }: PickedFile) =>
  base64 ? { data: base64, title: filename ?? name } : {};
