import { Directory, File, Paths } from 'expo-file-system';
import { shareAsync } from 'expo-sharing';
import { Platform, Share } from 'react-native';
import { decodeBase64 } from '../fileContent/bytes';
import { OPENED_DOCUMENTS } from '../temporaryFiles/folders';
import { copyToDownloads, openOnAndroid, saveOnAndroid } from './saveOnAndroid';
import type { OutgoingFile, OutgoingFiles, SaveResult } from './types';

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

async function share(uri: string, { name, type }: OutgoingFile, message?: string) {
  if (Platform.OS === 'ios') await Share.share({ url: uri, message });
  else await shareAsync(uri, { mimeType: type, dialogTitle: message ?? name });
}

const offer: OutgoingFiles['offer'] = async (file, message) => share(await copyToPhone(file), file, message);

/** Saves a file without a URL. The phone doesn't notify the user about it, so it's shared if it can't be opened. */
async function saveContent(file: OutgoingFile, isOpened?: boolean): Promise<SaveResult> {
  const uri = await copyToPhone(file);
  try {
    const path = await copyToDownloads(uri, file.name, file.type);
    if (isOpened) await openOnAndroid(path, file.type);
    return 'saved';
  } catch {
    await share(uri, file);
    return 'asked';
  }
}

export const outgoingFiles: OutgoingFiles = {
  async save(file, isOpened) {
    const { name, type, from } = file;
    if (Platform.OS === 'ios') return offer(file).then(() => 'asked');
    if (!('address' in from)) return saveContent(file, isOpened);
    const path = await saveOnAndroid(from.address, name, type);
    if (!path) return 'notAllowed';
    // If no app can show the file, the user still finds it in the downloads.
    if (isOpened) await openOnAndroid(path, type).catch(() => {});
    return 'saved';
  },
  offer,
};
