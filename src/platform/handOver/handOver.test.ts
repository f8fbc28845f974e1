import { File } from 'expo-file-system';
import { shareAsync } from 'expo-sharing';
import { handOver } from '.';

jest.mock('expo-sharing', () => ({ shareAsync: jest.fn(async () => {}) }));

const invoice = { name: 'invoice.pdf', type: 'application/pdf', data: btoa('%PDF') };

test('a file is handed over once it is written, and not at all when that fails', async () => {
  let isWritten = false;
  const write = jest.spyOn(File.prototype, 'write').mockImplementation(async () => {
    await Promise.resolve();
    isWritten = true;
  });
  jest.mocked(shareAsync).mockImplementationOnce(async () => expect(isWritten).toBe(true));
  await handOver(invoice);
  expect(shareAsync).toHaveBeenCalledTimes(1);

  write.mockRejectedValueOnce(new Error('No room'));
  await expect(handOver(invoice)).rejects.toThrow('No room');
  expect(shareAsync).toHaveBeenCalledTimes(1);
});
