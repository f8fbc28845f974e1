import { Directory, File, Paths } from 'expo-file-system';
import { shareAsync } from 'expo-sharing';
import { Platform, Share } from 'react-native';
import { OPENED } from '../temporaryFiles/folders';
import { bytesOf } from '../fileContent/bytes';
import { saveOnAndroid } from './onAndroid';
import type { OutgoingFile, OutgoingFiles } from './types';

/**
 * Other applications open no address, and read a file when they like. So it lies under its name where the end of the
 * session clears it away. The next one of the same name takes its place.
 */
async function onPhone({ name, from }: OutgoingFile) {
  const folder = new Directory(Paths.cache, OPENED);
  folder.create({ idempotent: true, intermediates: true });
  const file = new File(folder, name);
  if (file.exists) file.delete();
  if ('address' in from) await File.downloadFileAsync(from.address, file);
  else if ('place' in from) await new File(from.place).move(file);
  else {
    file.create();
    await file.write(bytesOf(from.data));
  }
  return file.uri;
}

const offer: OutgoingFiles['offer'] = async (file, message) => {
  const uri = await onPhone(file);
  if (Platform.OS === 'ios') await Share.share({ url: uri, message });
  else await shareAsync(uri, { mimeType: file.type, dialogTitle: message ?? file.name });
};

export const outgoingFiles: OutgoingFiles = {
  async save(file, isOpened) {
    const { name, type, from } = file;
    if (Platform.OS === 'ios' || !('address' in from)) return offer(file).then(() => 'asked');
    const place = await saveOnAndroid(from.address, name, type);
    if (!place) return 'notAllowed';
    if (isOpened) {
      const { default: files } = await import('react-native-blob-util');
      // Without an application that shows it, it lies among the downloads all the same.
      await files.android.actionViewIntent(place, type).catch(() => {});
    }
    return 'saved';
  },
  offer,
};
