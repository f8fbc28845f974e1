import { Directory, File, Paths } from 'expo-file-system';
import { shareAsync } from 'expo-sharing';
import { Platform, Share } from 'react-native';
import { saveOnAndroid } from '../downloads/onAndroid';
import { OPENED } from '../temporaryFiles/folders';
import type { SharedFile, SharedFiles } from './types';

/**
 * Other applications open no address, and read a file when they like. So it lies under its name where the end of the
 * session clears it away. The next one of the same name takes its place.
 */
async function onPhone({ uri, name }: SharedFile) {
  const folder = new Directory(Paths.cache, OPENED);
  folder.create({ idempotent: true, intermediates: true });
  const file = new File(folder, name);
  if (file.exists) file.delete();
  if (/^https?:/.test(uri)) await File.downloadFileAsync(uri, file);
  else await new File(uri).move(file);
  return file.uri;
}

const share: SharedFiles['share'] = async (file, message) => {
  const uri = await onPhone(file);
  if (Platform.OS === 'ios') await Share.share({ url: uri, message });
  else await shareAsync(uri, { mimeType: file.type, dialogTitle: message });
};

export const sharedFiles: SharedFiles = {
  async download(file) {
    // An iPhone has no such folder: it asks where the file is to go.
    if (Platform.OS === 'ios') return share(file).then(() => false);
    if (!(await saveOnAndroid(file.uri, file.name, file.type))) throw new Error('PERMISSION');
    return true;
  },
  share,
};
