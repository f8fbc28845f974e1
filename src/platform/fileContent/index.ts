import { File } from 'expo-file-system';
import type { FileContent } from './types';

export const fileContent: FileContent = {
  readBase64: async uri => new File(uri).base64(),
  async forForm({ uri, name, type }) {
    const file = new File(uri);
    if (!file.exists) throw new Error('The file is gone');
    // A copy of the phone's has a name that nobody knows.
    return { name, type, size: file.size, bytes: () => file.bytes() } as unknown as Blob;
  },
};
