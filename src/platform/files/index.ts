import { Directory, File, Paths } from 'expo-file-system';
import { Platform } from 'react-native';
import type { PrivateFiles } from './types';

// On iOS, use the Library folder, which is never visible in Apple's Files app.
const getFolder = () =>
  Platform.OS === 'ios' ? new Directory(Paths.document, '..', 'Library') : Paths.document;

export const privateFiles: PrivateFiles = {
  folder: () => getFolder().uri.replace(/\/$/, ''),
  async read(name) {
    const file = new File(getFolder(), name);
    return file.exists ? file.text() : null;
  },
  write: async (name, text) => new File(getFolder(), name).write(text),
};
