import type { MMKV } from 'react-native-mmkv';

const actual: typeof import('react-native-mmkv') = jest.requireActual('react-native-mmkv');

/** The files that the device keeps between runs of the app, by their names. */
export const files = new Map<string, MMKV>();

/** For `jest.mock('react-native-mmkv', …)`: each run finds the files of the last one, as on a phone. */
export const storage = {
  ...actual,
  createMMKV(options: { id: string }) {
    const file = files.get(options.id) ?? actual.createMMKV(options);
    files.set(options.id, file);
    return file;
  },
};
