import type { Downloads } from './types';

/** Time for the browser to take the file before its address ends. */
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
