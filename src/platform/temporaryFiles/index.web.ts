import type { TemporaryFiles } from './types';

const noop = () => {};

/** Browsers don't copy the files that the user selects, and release them together with the page. */
export const temporaryFiles: TemporaryFiles = {
  fetch: async address => address,
  drop: noop,
  clear: noop,
};
