import type { TemporaryFiles } from './types';

const nothing = () => {};

/** What somebody chooses in a browser isn't copied, and goes with the page. */
export const temporaryFiles: TemporaryFiles = {
  fetch: async address => address,
  drop: nothing,
  clear: nothing,
};
