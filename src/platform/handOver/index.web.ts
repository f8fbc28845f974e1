import type { HandOver } from './types';

/** The browser saves it where it saves everything. */
export const handOver: HandOver = async ({ name, type, data }) => {
  const content = Uint8Array.from(atob(data), letter => letter.charCodeAt(0));
  const address = URL.createObjectURL(new Blob([content], { type }));
  const link = Object.assign(document.createElement('a'), { href: address, download: name });
  link.click();
  // Not before it has been read.
  setTimeout(() => URL.revokeObjectURL(address), 60_000);
};
