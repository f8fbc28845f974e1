import type { Downloads } from './types';

/** How long the browser has to read the file before its address is given up. */
const TAKEN_MS = 60_000;

export const downloads: Downloads = {
  async save(address, name) {
    const answer = await fetch(address);
    if (!answer.ok) throw new Error(`${answer.status}`);
    const url = URL.createObjectURL(await answer.blob());
    Object.assign(document.createElement('a'), { href: url, download: `${name}.pdf` }).click();
    setTimeout(() => URL.revokeObjectURL(url), TAKEN_MS);
    return true;
  },
};
