import { File } from 'expo-file-system';
import { shareAsync } from 'expo-sharing';
import { Platform } from 'react-native';
import files from 'react-native-blob-util';
import { outgoingFiles } from '.';

jest.replaceProperty(Platform, 'OS', 'android');
jest.mock('expo-sharing', () => ({ shareAsync: jest.fn(async () => {}) }));
jest.mock('react-native-blob-util', () => ({
  MediaCollection: { copyToMediaStore: jest.fn() },
  android: { actionViewIntent: jest.fn() },
}));

const invoice = { name: 'invoice.pdf', type: 'application/pdf', from: { data: btoa('%PDF') } };

test('a file is shared after it is written, and not at all if writing fails', async () => {
  let isWritten = false;
  const write = jest.spyOn(File.prototype, 'write').mockImplementation(async () => {
    await Promise.resolve();
    isWritten = true;
  });
  jest.mocked(shareAsync).mockImplementationOnce(async () => expect(isWritten).toBe(true));
  await outgoingFiles.offer(invoice);
  expect(shareAsync).toHaveBeenCalledTimes(1);

  write.mockRejectedValueOnce(new Error('No room'));
  await expect(outgoingFiles.offer(invoice)).rejects.toThrow('No room');
  expect(shareAsync).toHaveBeenCalledTimes(1);
});

test.each([
  ['on Android 10 is saved and opened', 29, true, ['copy', 'open']],
  ['that no app can open is shared, too', 29, false, ['copy', 'open', 'share']],
  ['on Android 9 is only shared', 28, true, ['share']],
])('a file without a URL %s', async (_, version, canOpen, expectedSteps) => {
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(version);
  const steps: string[] = [];
  jest.mocked(files.MediaCollection.copyToMediaStore).mockImplementation(async (file, folder) => {
    steps.push('copy');
    expect([file, folder]).toEqual([
      { name: 'invoice.pdf', parentFolder: '', mimeType: 'application/pdf' },
      'Download',
    ]);
    return 'content://downloads/7';
  });
  jest.mocked(files.android.actionViewIntent).mockImplementation(async path => {
    steps.push('open');
    expect(path).toBe('content://downloads/7');
    if (!canOpen) throw new Error('No app installed');
    return true;
  });
  jest.mocked(shareAsync).mockImplementation(async () => void steps.push('share'));
  expect(await outgoingFiles.save(invoice, true)).toBe(steps.includes('share') ? 'asked' : 'saved');
  expect(steps).toEqual(expectedSteps);
});
