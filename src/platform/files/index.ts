import { Directory, File, Paths } from 'expo-file-system';
import { Platform } from 'react-native';
import type { PrivateFiles } from './types';

// On iOS the library folder, which never shows in the Files application.
const folder = () =>
  Platform.OS === 'ios' ? new Directory(Paths.document, '..', 'Library') : Paths.document;

export const privateFiles: PrivateFiles = {
  folder: () => folder().uri.replace(/\/$/, ''),
  async read(name) {
    const file = new File(folder(), name);
    return file.exists ? file.text() : null;
  },
  write: async (name, text) => new File(folder(), name).write(text),
};
