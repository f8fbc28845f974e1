import { PermissionsAndroid, Platform } from 'react-native';
import files from 'react-native-blob-util';
import { saveOnAndroid } from './saveOnAndroid';

jest.mock('react-native-blob-util', () => ({
  fs: { dirs: { DownloadDir: '/data/ours', LegacyDownloadDir: '/Download' } },
  config: jest.fn(() => ({ fetch: async () => ({ path: () => 'content://downloads/7' }) })),
}));

const saveReport = () => saveOnAndroid('https://pellio.example/7', 'report.pdf', 'application/pdf');

it.each([
  [29, { storeInDownloads: true }],
  [28, { path: '/Download/report.pdf' }],
])('on Android %i, a file is saved where the user can find it', async (version, expectedOptions) => {
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(version);
  const requestPermission = jest.spyOn(PermissionsAndroid, 'request').mockResolvedValue('granted');
  expect(await saveReport()).toBe('content://downloads/7');
  expect(files.config).toHaveBeenLastCalledWith({
    addAndroidDownloads: expect.objectContaining(expectedOptions),
  });
  expect(requestPermission).toHaveBeenCalledTimes(version === 28 ? 1 : 0);
});
