import type { PrivateFiles } from './types';

const folder = 'files';

export const privateFiles: PrivateFiles = {
  folder: () => folder,
  read: async name => localStorage.getItem(`${folder}/${name}`),
  write: async (name, text) => localStorage.setItem(`${folder}/${name}`, text),
};
