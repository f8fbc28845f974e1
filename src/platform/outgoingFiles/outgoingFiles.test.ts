import { File } from 'expo-file-system';
import { shareAsync } from 'expo-sharing';
import { Platform } from 'react-native';
import { outgoingFiles } from '.';

jest.replaceProperty(Platform, 'OS', 'android');
jest.mock('expo-sharing', () => ({ shareAsync: jest.fn(async () => {}) }));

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
