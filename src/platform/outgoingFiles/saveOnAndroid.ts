import { PermissionsAndroid, Platform } from 'react-native';

/** Since this version (Android 10), all apps may save files to the downloads without a permission. */
const VERSION_WITHOUT_PERMISSION = 29;

const needsPermission = () => Number(Platform.Version) < VERSION_WITHOUT_PERMISSION;

async function requestWritePermission() {
  const answer = await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.WRITE_EXTERNAL_STORAGE!);
  return answer === PermissionsAndroid.RESULTS.GRANTED;
}

/** Downloads a file to the phone's downloads folder and returns its path. Undefined if the user doesn't allow this. */
export async function saveOnAndroid(address: string, title: string, mime: string) {
  if (needsPermission() && !(await requestWritePermission())) return undefined;
  const { default: files } = await import('react-native-blob-util');
  // The library's `DownloadDir` is a folder inside the app, where the user wouldn't find the file.
  const destination = needsPermission()
    ? { path: `${files.fs.dirs.LegacyDownloadDir}/${title}` }
    : { storeInDownloads: true };
  const response = await files
    .config({
      addAndroidDownloads: {
        useDownloadManager: true,
        notification: true,
        mediaScannable: true,
        title,
        mime,
        ...destination,
      },
    })
    .fetch('GET', address);
  return response.path();
}

/** Copies a file of the app to the phone's downloads folder and returns its new path. Fails before Android 10. */
export async function copyToDownloads(path: string, name: string, mimeType: string) {
  if (needsPermission()) throw new Error('The downloads need a permission');
  const { default: files } = await import('react-native-blob-util');
  return files.MediaCollection.copyToMediaStore({ name, parentFolder: '', mimeType }, 'Download', path);
}

/** Opens a file in another app. Fails if there is none for its type. */
export async function openOnAndroid(path: string, mimeType: string) {
  const { default: files } = await import('react-native-blob-util');
  await files.android.actionViewIntent(path, mimeType);
}
