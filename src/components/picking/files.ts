import type { PickedDocument, Picture } from '@/platform/pickers';

/** A chosen file as screens get it. Which fields it has depends on where it comes from; `uri` is always there. */
export interface PickedFile {
  /** The file on this device. */
  uri: string;
  path?: string;
  /** The content in Base64, of pictures only. */
  data?: string;
  base64?: string;
  /** The MIME type, of pictures only. */
  mime?: string;
  /** Of files from the file browser their kind: "pdf", "doc", "docx" or that of a picture. */
  type?: string;
  size?: number;
  fileSize?: number;
  name?: string;
  fileName?: string;
  width?: number;
  height?: number;
}

/** Exactly 5 MB still pass. */
export const isTooLarge = (file: { size: number }) => file.size > 5_000_000;

/** Each way to a picture has its own names for the same things, and screens know them all. */
export const fromCamera = ({ uri, base64, mimeType, size, width, height }: Picture): PickedFile => ({
  path: uri,
  uri,
  data: base64,
  base64,
  mime: mimeType,
  size,
  width,
  height,
});

export const fromLibrary = ({ mimeType, size, ...picture }: Picture): PickedFile => ({
  ...picture,
  data: picture.base64,
  type: mimeType,
  mime: mimeType,
  fileSize: size,
});

export const singleFromLibrary = ({ mimeType, ...picture }: Picture): PickedFile => ({
  ...picture,
  data: picture.base64,
  mime: mimeType,
});

const PDF = 'application/pdf';
/** The MIME types of these documents by their kind. */
export const WORD: Readonly<Record<string, string>> = {
  doc: 'application/msword',
  docx: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
};
export const documentTypes = ['image/*', PDF, ...Object.values(WORD)];
const kinds = ['doc', 'pdf', 'jpeg', 'png', 'docx', 'jpg'];

/** Sorts what came from the file browser. Files refused for their type aren't counted, those too large are. */
export function sortDocuments(files: readonly PickedDocument[]) {
  const sorted = {
    accepted: [] as PickedFile[],
    counted: 0,
    someTooLarge: false,
    refused: [] as ('no type' | 'other type')[],
  };
  for (const file of files) {
    const type = file.mimeType === PDF ? 'pdf' : (file.name ?? '').split('.').at(-1)!.toLowerCase();
    if (isTooLarge(file)) sorted.someTooLarge = true;
    else if (!type) sorted.refused.push('no type');
    else if (!kinds.includes(type)) sorted.refused.push('other type');
    else sorted.accepted.push({ ...file, type });
  }
  sorted.counted = files.length - sorted.refused.length;
  return sorted;
}
