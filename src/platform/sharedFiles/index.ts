import { Directory, File, Paths } from 'expo-file-system';
import { shareAsync } from 'expo-sharing';
import { PermissionsAndroid, Platform, Share } from 'react-native';
import blobs from 'react-native-blob-util';
import type { SharedFile, SharedFiles } from './types';

/** A copy on the phone: other applications open no address. The next one of the same name takes its place. */
async function onPhone({ uri, name }: SharedFile) {
  if (!/^https?:/.test(uri)) return uri;
  const folder = new Directory(Paths.cache, 'OpenedDocuments');
  folder.create({ idempotent: true, intermediates: true });
  const file = new File(folder, name);
  if (file.exists) file.delete();
  await File.downloadFileAsync(uri, file);
  return file.uri;
}

const share: SharedFiles['share'] = async (file, message) => {
  const uri = await onPhone(file);
  if (Platform.OS === 'ios') await Share.share({ url: uri, message });
  else await shareAsync(uri, { mimeType: file.type, dialogTitle: message });
};

/** Before Android 10 the folder of downloads belongs to whoever may write everywhere. */
async function mayWrite() {
  if (Number(Platform.Version) >= 29) return true;
  const asked = PermissionsAndroid.PERMISSIONS.WRITE_EXTERNAL_STORAGE!;
  return (await PermissionsAndroid.request(asked)) === PermissionsAndroid.RESULTS.GRANTED;
}

export const sharedFiles: SharedFiles = {
  async download(file) {
    // An iPhone has no such folder: it asks where the file is to go.
    if (Platform.OS === 'ios') return share(file).then(() => false);
    if (!(await mayWrite())) throw new Error('PERMISSION');
    const { uri, name: title, type: mime } = file;
    await blobs
      .config({
        addAndroidDownloads: {
          useDownloadManager: true,
          notification: true,
          mediaScannable: true,
          title,
          mime,
          path: `${blobs.fs.dirs.LegacyDownloadDir}/${title}`,
        },
      })
      .fetch('GET', uri);
    return true;
  },
  share,
};
