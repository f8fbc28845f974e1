import { PermissionsAndroid, Platform } from 'react-native';

/** Since this version (Android 10), all apps may save files to the downloads without a permission. */
const VERSION_WITHOUT_PERMISSION = 29;

async function requestWritePermission() {
  const answer = await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.WRITE_EXTERNAL_STORAGE!);
  return answer === PermissionsAndroid.RESULTS.GRANTED;
}

/** Downloads a file to the phone's downloads folder and returns its path. Undefined if the user doesn't allow this. */
export async function saveOnAndroid(address: string, title: string, mime: string) {
  const needsNoPermission = Number(Platform.Version) >= VERSION_WITHOUT_PERMISSION;
  if (!needsNoPermission && !(await requestWritePermission())) return undefined;
  const { default: files } = await import('react-native-blob-util');
  // The library's `DownloadDir` is a folder inside the app, where the user wouldn't find the file.
  const destination = needsNoPermission
    ? { storeInDownloads: true }
    : { path: `${files.fs.dirs.LegacyDownloadDir}/${title}` };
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
