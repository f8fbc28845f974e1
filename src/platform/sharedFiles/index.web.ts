import type { SharedFile, SharedFiles } from './types';

const contentOf = async ({ uri, name, type }: SharedFile) => {
  const answer = await fetch(uri);
  if (!answer.ok) throw new Error(`${answer.status}`);
  return new File([await answer.blob()], name, { type });
};

function keep(file: File) {
  const address = URL.createObjectURL(file);
  Object.assign(document.createElement('a'), { href: address, download: file.name }).click();
  // The browser still has to read it.
  setTimeout(() => URL.revokeObjectURL(address), 60_000);
}

export const sharedFiles: SharedFiles = {
  async download(file) {
    keep(await contentOf(file));
    return true;
  },
  async share(file, text) {
    const files = [await contentOf(file)];
    // Where a browser can't share files, the file is saved, and the person sends it.
    if (navigator.canShare?.({ files })) await navigator.share({ files, text });
    else keep(files[0]!);
  },
};
