import { decodeBase64 } from '../fileContent/bytes';
import type { OutgoingFile, OutgoingFiles } from './types';

/** After this time the browser has read the file, and the file's URL is released. */
const URL_LIFETIME_MS = 60_000;

async function createFile({ name, type, from }: OutgoingFile) {
  if ('data' in from) return new File([decodeBase64(from.data)], name, { type });
  const response = await fetch('address' in from ? from.address : from.path);
  if (!response.ok) throw new Error(`${response.status}`);
  return new File([await response.blob()], name, { type });
}

function download(file: File) {
  const address = URL.createObjectURL(file);
  Object.assign(document.createElement('a'), { href: address, download: file.name }).click();
  setTimeout(() => URL.revokeObjectURL(address), URL_LIFETIME_MS);
}

export const outgoingFiles: OutgoingFiles = {
  async save(file) {
    download(await createFile(file));
    return 'saved';
  },
  async offer(file, text) {
    const files = [await createFile(file)];
    // If the browser can't share files, the file is downloaded instead, and the user can send it.
    if (navigator.canShare?.({ files })) await navigator.share({ files, text });
    else download(files[0]!);
  },
};
