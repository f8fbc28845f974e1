import { Directory, File, Paths } from 'expo-file-system';
import { shareAsync } from 'expo-sharing';
import { Platform, Share } from 'react-native';
import { decodeBase64 } from '../fileContent/bytes';
import { OPENED_DOCUMENTS } from '../temporaryFiles/folders';
import { saveOnAndroid } from './saveOnAndroid';
import type { OutgoingFile, OutgoingFiles } from './types';

/**
 * Copies the file to the phone and returns its path. Other apps can't open a URL, and may read the file at any later
 * time. So the copy stays in a folder that is cleared at the end of the session. A later file with the same name
 * replaces it.
 */
async function copyToPhone({ name, from }: OutgoingFile) {
  const folder = new Directory(Paths.cache, OPENED_DOCUMENTS);
  folder.create({ idempotent: true, intermediates: true });
  const file = new File(folder, name);
  if (file.exists) file.delete();
  if ('address' in from) await File.downloadFileAsync(from.address, file);
  else if ('path' in from) await new File(from.path).move(file);
  else {
    file.create();
    await file.write(decodeBase64(from.data));
  }
  return file.uri;
}

const offer: OutgoingFiles['offer'] = async (file, message) => {
  const uri = await copyToPhone(file);
  if (Platform.OS === 'ios') await Share.share({ url: uri, message });
  else await shareAsync(uri, { mimeType: file.type, dialogTitle: message ?? file.name });
};

export const outgoingFiles: OutgoingFiles = {
  async save(file, isOpened) {
    const { name, type, from } = file;
    if (Platform.OS === 'ios' || !('address' in from)) return offer(file).then(() => 'asked');
    const path = await saveOnAndroid(from.address, name, type);
    if (!path) return 'notAllowed';
    if (isOpened) {
      const { default: files } = await import('react-native-blob-util');
      // If no app can show the file, the user still finds it in the downloads.
      await files.android.actionViewIntent(path, type).catch(() => {});
    }
    return 'saved';
  },
  offer,
};
