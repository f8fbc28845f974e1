import { PermissionsAndroid, Platform } from 'react-native';

/** From this version on (Android 10) any application may put files among the downloads. */
const OPEN_TO_ALL = 29;

async function mayWrite() {
  const answer = await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.WRITE_EXTERNAL_STORAGE!);
  return answer === PermissionsAndroid.RESULTS.GRANTED;
}

/** Brings a file into the phone's folder of downloads, and gives its place there. Nothing if it may not be saved. */
export async function saveOnAndroid(address: string, title: string, mime: string) {
  const isOpen = Number(Platform.Version) >= OPEN_TO_ALL;
  if (!isOpen && !(await mayWrite())) return undefined;
  const { default: files } = await import('react-native-blob-util');
  // What the library calls the folder of downloads is the application's own, where nobody finds anything.
  const place = isOpen ? { storeInDownloads: true } : { path: `${files.fs.dirs.LegacyDownloadDir}/${title}` };
  const saved = await files
    .config({
      addAndroidDownloads: {
        useDownloadManager: true,
        notification: true,
        mediaScannable: true,
        title,
        mime,
        ...place,
      },
    })
    .fetch('GET', address);
  return saved.path();
}
