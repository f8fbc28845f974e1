import { Directory, File, Paths } from 'expo-file-system';
import { shareAsync } from 'expo-sharing';
import { OPENED } from '../temporaryFiles/folders';
import type { HandOver } from './types';

/** The phone asks where it goes. Our copy lies with those that the end of the session deletes. */
export const handOver: HandOver = async ({ name, type, data }) => {
  const folder = new Directory(Paths.cache, OPENED);
  folder.create({ idempotent: true, intermediates: true });
  const file = new File(folder, name);
  file.create({ overwrite: true });
  await file.write(Uint8Array.from(atob(data), letter => letter.charCodeAt(0)));
  await shareAsync(file.uri, { mimeType: type, dialogTitle: name });
};
