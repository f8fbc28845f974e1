import { PermissionsAndroid, Platform } from 'react-native';
import files from 'react-native-blob-util';
import { saveOnAndroid } from './onAndroid';

jest.mock('react-native-blob-util', () => ({
  fs: { dirs: { DownloadDir: '/data/ours', LegacyDownloadDir: '/Download' } },
  config: jest.fn(() => ({ fetch: async () => ({ path: () => 'content://downloads/7' }) })),
}));

const save = () => saveOnAndroid('https://pellio.example/7', 'report.pdf', 'application/pdf');

it.each([
  [29, { storeInDownloads: true }],
  [28, { path: '/Download/report.pdf' }],
])('Android %i keeps a file where its person finds it', async (version, place) => {
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(version);
  const ask = jest.spyOn(PermissionsAndroid, 'request').mockResolvedValue('granted');
  expect(await save()).toBe('content://downloads/7');
  expect(files.config).toHaveBeenLastCalledWith({ addAndroidDownloads: expect.objectContaining(place) });
  expect(ask).toHaveBeenCalledTimes(version === 28 ? 1 : 0);
});
