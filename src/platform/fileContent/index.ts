import { File } from 'expo-file-system';
import { bytesOf } from './bytes';
import type { FileContent } from './types';

/** The content of a file whose address holds it, as with photos that an ended session has left. */
const inAddress = (uri: string) => (uri.startsWith('data:') ? uri.slice(uri.indexOf(',') + 1) : undefined);

export const fileContent: FileContent = {
  readBase64: async uri => inAddress(uri) ?? new File(uri).base64(),
  async forForm({ uri, name, type }) {
    const content = inAddress(uri);
    if (content !== undefined) {
      const bytes = bytesOf(content);
      return { name, type, size: bytes.length, bytes: async () => bytes } as unknown as Blob;
    }
    const file = new File(uri);
    if (!file.exists) throw new Error('The file is gone');
    // The phone has given the copy a name of its own, so the file's real name is passed along.
    return { name, type, size: file.size, bytes: () => file.bytes() } as unknown as Blob;
  },
};
