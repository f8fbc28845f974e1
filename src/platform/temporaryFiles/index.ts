import { randomUUID } from '../crypto';
import { Directory, File, Paths } from 'expo-file-system';
import { OPENED } from './folders';
import type { TemporaryFiles } from './types';

/** Where we, the pickers and what makes photos smaller put their copies. */
const folders = [OPENED, 'DocumentPicker', 'ImageManipulator', 'ImagePicker'];

/** Some versions of the pickers put documents beside their folder. */
const isDocument = (name: string) => /\.(docx?|gif|heic|jpe?g|pdf|png|webp)$/i.test(name);

function remove(item: File | Directory) {
  try {
    if (item.exists) item.delete();
  } catch {
    // The phone empties the place by itself when it needs room.
  }
}

export const temporaryFiles: TemporaryFiles = {
  async fetch(address, name = randomUUID()) {
    const folder = new Directory(Paths.cache, OPENED);
    folder.create({ idempotent: true, intermediates: true });
    const file = new File(folder, `${name}.pdf`);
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
    for (const item of Paths.cache.list()) if (item instanceof File && isDocument(item.name)) remove(item);
  },
};
