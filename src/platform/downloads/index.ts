import { PermissionsAndroid, Platform, Share } from 'react-native';
import { temporaryFiles } from '../temporaryFiles';
import type { Downloads } from './types';

const PDF = 'application/pdf';
/** From Android 10 on everybody may write into the downloads. */
const OPEN_TO_ALL = 29;

async function mayWrite() {
  if (Number(Platform.Version) >= OPEN_TO_ALL) return true;
  const answer = await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.WRITE_EXTERNAL_STORAGE!);
  return answer === PermissionsAndroid.RESULTS.GRANTED;
}

async function saveOnAndroid(address: string, name: string) {
  if (!(await mayWrite())) return false;
  const { default: files } = await import('react-native-blob-util');
  const title = `${name}.pdf`;
  const saved = await files
    .config({
      addAndroidDownloads: {
        useDownloadManager: true,
        notification: true,
        mediaScannable: true,
        mime: PDF,
        title,
        path: `${files.fs.dirs.DownloadDir}/${title}`,
      },
    })
    .fetch('GET', address);
  // Without an application that shows it, it lies among the downloads all the same.
  await files.android.actionViewIntent(saved.path(), PDF).catch(() => {});
  return true;
}

async function offerOnIPhone(address: string, name: string) {
  const copy = await temporaryFiles.fetch(address, name);
  try {
    await Share.share({ url: copy });
  } finally {
    temporaryFiles.drop(copy);
  }
  return true;
}

export const downloads: Downloads = {
  save: (address, name) => (Platform.OS === 'android' ? saveOnAndroid : offerOnIPhone)(address, name),
};
