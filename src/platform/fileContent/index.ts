import { File } from 'expo-file-system';
import { decodeBase64 } from './bytes';
import type { FileContent } from './types';

/** The content of a data URL. Photos have such URLs after they were restored from an ended session. */
const getDataUrlContent = (uri: string) =>
  uri.startsWith('data:') ? uri.slice(uri.indexOf(',') + 1) : undefined;

export const fileContent: FileContent = {
  readBase64: async uri => getDataUrlContent(uri) ?? new File(uri).base64(),
  async forForm({ uri, name, type }) {
    const content = getDataUrlContent(uri);
    if (content !== undefined) {
      const bytes = decodeBase64(content);
      return { name, type, size: bytes.length, bytes: async () => bytes } as unknown as Blob;
    }
    const file = new File(uri);
    if (!file.exists) throw new Error('The file is gone');
    // The phone has given its copy another name, so pass the file's original name.
    return { name, type, size: file.size, bytes: () => file.bytes() } as unknown as Blob;
  },
};
