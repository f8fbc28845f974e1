import { File } from 'expo-file-system';
import type { FileContent } from './types';

/** A file that stands in its address itself, as photos do that an ended session has left. */
const inAddress = (uri: string) => (uri.startsWith('data:') ? uri.slice(uri.indexOf(',') + 1) : undefined);

export const fileContent: FileContent = {
  readBase64: async uri => inAddress(uri) ?? new File(uri).base64(),
  async forForm({ uri, name, type }) {
    const content = inAddress(uri);
    if (content !== undefined) {
      const bytes = Uint8Array.from(atob(content), letter => letter.charCodeAt(0));
      return { name, type, size: bytes.length, bytes: async () => bytes } as unknown as Blob;
    }
    const file = new File(uri);
    if (!file.exists) throw new Error('The file is gone');
    // A copy of the phone's has a name that nobody knows.
    return { name, type, size: file.size, bytes: () => file.bytes() } as unknown as Blob;
  },
};
