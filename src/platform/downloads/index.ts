import { Platform, Share } from 'react-native';
import { temporaryFiles } from '../temporaryFiles';
import { saveOnAndroid } from './onAndroid';
import type { Downloads } from './types';

const PDF = 'application/pdf';

async function saveAndOpen(address: string, name: string) {
  const place = await saveOnAndroid(address, `${name}.pdf`, PDF);
  if (!place) return false;
  const { default: files } = await import('react-native-blob-util');
  // Without an application that shows it, it lies among the downloads all the same.
  await files.android.actionViewIntent(place, PDF).catch(() => {});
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
  save: (address, name) => (Platform.OS === 'android' ? saveAndOpen : offerOnIPhone)(address, name),
};
