import { Directory, File, Paths } from 'expo-file-system';
import { randomUUID } from '../crypto';
import { OPENED_DOCUMENTS } from './folders';
import type { TemporaryFiles } from './types';

/** The folders in which the app, the pickers and the image library store their copies. */
const folders = [OPENED_DOCUMENTS, 'DocumentPicker', 'ImageManipulator', 'ImagePicker'];

/** Some versions of the pickers store documents outside of their folder. */
const isDocument = (name: string) => /\.(docx?|gif|heic|jpe?g|pdf|png|webp)$/i.test(name);

/** The folders in which iPhones leave their own copies of selected documents. Other devices don't have them. */
function findInboxes() {
  const folder = new Directory(Paths.cache, '..', '..', 'tmp');
  return folder.exists ? folder.list().filter(({ name }) => name.endsWith('-Inbox')) : [];
}

function remove(item: File | Directory) {
  try {
    if (item.exists) item.delete();
  } catch {
    // The phone deletes these files itself when it needs room.
  }
}

export const temporaryFiles: TemporaryFiles = {
  async fetch(address) {
    const folder = new Directory(Paths.cache, OPENED_DOCUMENTS);
    folder.create({ idempotent: true, intermediates: true });
    const file = new File(folder, `${randomUUID()}.pdf`);
    try {
      await File.downloadFileAsync(address, file);
    } catch (error) {
      // An incomplete file may be left.
      remove(file);
      throw error;
    }
    return file.uri;
  },

  drop(...paths) {
    for (const path of paths)
      if (path && folders.some(folder => path.includes(`/${folder}/`))) remove(new File(path));
  },

  clear() {
    for (const folder of folders) remove(new Directory(Paths.cache, folder));
    for (const folder of findInboxes()) remove(folder);
    for (const item of Paths.cache.list()) if (item instanceof File && isDocument(item.name)) remove(item);
  },
};
