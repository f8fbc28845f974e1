import { isTooLarge, type PickedDocument, type PickedPicture } from '@/platform/pickers';

/** A picked file as screens get it. Its fields depend on its source; only `uri` is always set. */
export interface PickedFile {
  /** The address of the file on this device. */
  uri: string;
  path?: string;
  /** The content in Base64, for pictures only. */
  data?: string;
  base64?: string;
  /** The MIME type, for pictures only. */
  mime?: string;
  /** For files from the file browser the extension: "pdf", "doc", "docx" or that of a picture. */
  type?: string;
  size?: number;
  fileSize?: number;
  name?: string;
  fileName?: string;
  width?: number;
  height?: number;
}

/** Each source has its own names for the same fields, and screens use all of these names. */
export const fromCamera = ({ uri, base64, mimeType, size, width, height }: PickedPicture): PickedFile => ({
  path: uri,
  uri,
  data: base64,
  base64,
  mime: mimeType,
  size,
  width,
  height,
});

export const fromLibrary = ({ mimeType, size, ...picture }: PickedPicture): PickedFile => ({
  ...picture,
  data: picture.base64,
  type: mimeType,
  mime: mimeType,
  fileSize: size,
});

export const singleFromLibrary = ({ mimeType, ...picture }: PickedPicture): PickedFile => ({
  ...picture,
  data: picture.base64,
  mime: mimeType,
});

const PDF = 'application/pdf';
/** The MIME types of Word documents by their extension. */
export const WORD_MIME_TYPES: Readonly<Record<string, string>> = {
  doc: 'application/msword',
  docx: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
};
export const documentTypes = ['image/*', PDF, ...Object.values(WORD_MIME_TYPES)];
const supportedExtensions = ['doc', 'pdf', 'jpeg', 'png', 'docx', 'jpg'];

/** Sorts files from the file browser. `counted` includes files that are too large, but none of an unsupported type. */
export function sortDocuments(files: readonly PickedDocument[]) {
  const result = {
    accepted: [] as PickedFile[],
    counted: 0,
    someTooLarge: false,
    refused: [] as ('no type' | 'other type')[],
  };
  for (const file of files) {
    const type = file.mimeType === PDF ? 'pdf' : (file.name ?? '').split('.').at(-1)!.toLowerCase();
    if (isTooLarge(file)) result.someTooLarge = true;
    else if (!type) result.refused.push('no type');
    else if (!supportedExtensions.includes(type)) result.refused.push('other type');
    else result.accepted.push({ ...file, type });
  }
  result.counted = files.length - result.refused.length;
  return result;
}
