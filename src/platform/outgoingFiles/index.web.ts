import { bytesOf } from '../fileContent/bytes';
import type { OutgoingFile, OutgoingFiles } from './types';

/** How long the browser has to read a file before its address is given up. */
const TAKEN_MS = 60_000;

async function contentOf({ name, type, from }: OutgoingFile) {
  if ('data' in from) return new File([bytesOf(from.data)], name, { type });
  const answer = await fetch('address' in from ? from.address : from.place);
  if (!answer.ok) throw new Error(`${answer.status}`);
  return new File([await answer.blob()], name, { type });
}

function keep(file: File) {
  const address = URL.createObjectURL(file);
  Object.assign(document.createElement('a'), { href: address, download: file.name }).click();
  setTimeout(() => URL.revokeObjectURL(address), TAKEN_MS);
}

export const outgoingFiles: OutgoingFiles = {
  async save(file) {
    keep(await contentOf(file));
    return 'saved';
  },
  async offer(file, text) {
    const files = [await contentOf(file)];
    // Where a browser can't share files, the file is saved, and the person sends it.
    if (navigator.canShare?.({ files })) await navigator.share({ files, text });
    else keep(files[0]!);
  },
};
