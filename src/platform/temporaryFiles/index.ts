import { randomUUID } from '../crypto';
import { Directory, File, Paths } from 'expo-file-system';
import { OPENED } from './folders';
import type { TemporaryFiles } from './types';

/** Where we, the pickers and what makes photos smaller put their copies. */
const folders = [OPENED, 'DocumentPicker', 'ImageManipulator', 'ImagePicker'];

/** Some versions of the pickers put documents beside their folder. */
const isDocument = (name: string) => /\.(docx?|gif|heic|jpe?g|pdf|png|webp)$/i.test(name);

/** The folders in which an iPhone leaves its own copies of the documents that somebody has chosen. Only it has them. */
function inboxes() {
  const place = new Directory(Paths.cache, '..', '..', 'tmp');
  return place.exists ? place.list().filter(({ name }) => name.endsWith('-Inbox')) : [];
}

function remove(item: File | Directory) {
  try {
    if (item.exists) item.delete();
  } catch {
    // The phone empties the place by itself when it needs room.
  }
}

export const temporaryFiles: TemporaryFiles = {
  async fetch(address) {
    const folder = new Directory(Paths.cache, OPENED);
    folder.create({ idempotent: true, intermediates: true });
    const file = new File(folder, `${randomUUID()}.pdf`);
    try {
      await File.downloadFileAsync(address, file);
    } catch (error) {
      // A part of the file may be there.
      remove(file);
      throw error;
    }
    return file.uri;
  },

  drop(...places) {
    for (const place of places)
      if (place && folders.some(folder => place.includes(`/${folder}/`))) remove(new File(place));
  },

  clear() {
    for (const folder of folders) remove(new Directory(Paths.cache, folder));
    for (const folder of inboxes()) remove(folder);
    for (const item of Paths.cache.list()) if (item instanceof File && isDocument(item.name)) remove(item);
  },
};
