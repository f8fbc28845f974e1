import type { ImagePickerAsset, ImagePickerResult } from 'expo-image-picker';
import { File, Paths } from 'expo-file-system';
import { ImageManipulator } from 'expo-image-manipulator';
import { getPendingResultAsync, launchCameraAsync, launchImageLibraryAsync } from 'expo-image-picker';
import { pickers } from '.';

jest.mock('expo-image-picker', () => ({
  getPendingResultAsync: jest.fn(),
  launchCameraAsync: jest.fn(),
  launchImageLibraryAsync: jest.fn(),
  UIImagePickerPreferredAssetRepresentationMode: {},
}));
jest.mock('expo-image-manipulator', () => ({
  ImageManipulator: { manipulate: jest.fn() },
  SaveFormat: { JPEG: 'jpeg', PNG: 'png' },
}));

// How pictures of these kinds begin.
const contents = { jpeg: '/9j/4AAQ', png: 'iVBORw0K', gif: 'R0lGODlh' };

const answered = (assets: ImagePickerAsset[]): ImagePickerResult => ({ canceled: false, assets });

/** A picture of the phone's, as a picker copies it. */
function picture(kind: string, width: number, height: number) {
  const file = new File(Paths.cache, 'ImagePicker', `${kind}${width}`);
  file.create({ intermediates: true, overwrite: true });
  file.write(Buffer.from(contents[kind as 'gif'] ?? 'AAAA', 'base64'));
  const about = { mimeType: `image/${kind}`, fileName: `x.${kind}`, fileSize: 9_000_000 };
  return { uri: file.uri, width, height, ...about };
}

test('chosen pictures come within 700 by 700 points, in their order and as what they are now', async () => {
  let isReduced = true;
  jest.mocked(ImageManipulator.manipulate).mockImplementation(() => {
    // One after the other.
    expect(isReduced).toBe(true);
    isReduced = false;
    return {
      resize: (size: object) => ({
        renderAsync: async () => ({
          async saveAsync({ format }: { format: 'jpeg' | 'png' }) {
            isReduced = true;
            return { uri: format, base64: contents[format], ...size };
          },
        }),
      }),
    } as unknown as ReturnType<typeof ImageManipulator.manipulate>;
  });
  const assets = [
    picture('jpeg', 4000, 3000),
    picture('png', 700, 1400),
    picture('heic', 4032, 3024),
    picture('heic', 400, 300),
    picture('jpeg', 700, 500),
    picture('gif', 900, 900),
  ];
  jest.mocked(launchImageLibraryAsync).mockResolvedValue(answered(assets));
  const chosen = await pickers.choosePictures(9);
  expect(
    chosen.map(({ fileName, mimeType, width, height, size }) => [fileName, mimeType, width, height, size]),
  ).toEqual([
    ['x.jpeg', 'image/jpeg', 700, 525, 6],
    ['x.png', 'image/png', 350, 700, 6],
    ['x.jpg', 'image/jpeg', 700, 525, 6],
    ['x.jpg', 'image/jpeg', 400, 300, 6],
    ['x.jpeg', 'image/jpeg', 700, 500, 6],
    ['x.gif', 'image/gif', 900, 900, 6],
  ]);
  // The copies of the large ones have gone.
  expect(assets.map(({ uri }) => new File(uri).exists)).toEqual([false, false, false, false, true, true]);
});

test('a photo is as large and of the kind that is sent, whatever the camera has made first', async () => {
  const photo = { ...picture('heic', 4032, 3024), base64: contents.jpeg };
  jest.mocked(launchCameraAsync).mockResolvedValue(answered([photo]));
  expect(await pickers.takePhoto({})).toMatchObject({ size: 6, mimeType: 'image/jpeg', fileName: 'x.jpg' });
});

test.each([
  ['some minutes ago', 5, true],
  ['long ago', 15, false],
])('a photo that the phone closed the application with %s', async (_, minutes, isThere) => {
  jest.mocked(getPendingResultAsync).mockResolvedValue(answered([picture('jpeg', 9, 9)]));
  expect(await pickers.takeLostPhoto()).toBeUndefined();
  // The camera never answers.
  jest.mocked(launchCameraAsync).mockReturnValue(new Promise(() => {}));
  void pickers.takePhoto({});
  jest.setSystemTime(Date.now() + minutes * 60_000);
  expect(!!(await pickers.takeLostPhoto())).toBe(isThere);
  expect(await pickers.takeLostPhoto()).toBeUndefined();
});
