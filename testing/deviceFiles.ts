import type { MMKV } from 'react-native-mmkv';

const actual: typeof import('react-native-mmkv') = jest.requireActual('react-native-mmkv');

/** What the device keeps between runs, by the names of its files. */
export const files = new Map<string, MMKV>();

/** For `jest.mock('react-native-mmkv', …)`: each run opens the files of the last one again, as on a phone. */
export const storage = {
  ...actual,
  createMMKV(options: { id: string }) {
    const file = files.get(options.id) ?? actual.createMMKV(options);
    files.set(options.id, file);
    return file;
  },
};
