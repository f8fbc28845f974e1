import { File, Paths } from 'expo-file-system';
import { ImageManipulator } from 'expo-image-manipulator';
import type { ImagePickerAsset, ImagePickerResult } from 'expo-image-picker';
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

// The first characters of images of these types, in Base64.
const contents = { jpeg: '/9j/4AAQ', png: 'iVBORw0K', gif: 'R0lGODlh' };

const createResult = (assets: ImagePickerAsset[]): ImagePickerResult => ({ canceled: false, assets });

/** Creates an image file, as a picker copies it. */
function createAsset(kind: string, width: number, height: number) {
  const file = new File(Paths.cache, 'ImagePicker', `${kind}${width}`);
  file.create({ intermediates: true, overwrite: true });
  file.write(Buffer.from(contents[kind as 'gif'] ?? 'AAAA', 'base64'));
  const details = { mimeType: `image/${kind}`, fileName: `x.${kind}`, fileSize: 9_000_000 };
  return { uri: file.uri, width, height, ...details };
}

/** Browsers on iPhones refuse to draw larger images. */
const MAX_DRAWN_AREA = 4096 * 4096;

/** Imitates the conversion of images. Those that can't be read have no size. */
function convertImages() {
  let isReduced = true;
  jest.mocked(ImageManipulator.manipulate).mockImplementation((_, limits) => {
    expect(limits!.maxWidth! * limits!.maxHeight!).toBeLessThanOrEqual(MAX_DRAWN_AREA);
    // Only one image is converted at a time.
    expect(isReduced).toBe(true);
    isReduced = false;
    return {
      resize: (size: { width: number; height: number }) => ({
        async renderAsync() {
          isReduced = !size.width;
          if (isReduced) throw new Error('Loading bitmap failed');
          return {
            async saveAsync({ format }: { format: 'jpeg' | 'png' }) {
              isReduced = true;
              return { uri: format, base64: contents[format], ...size };
            },
          };
        },
      }),
    } as unknown as ReturnType<typeof ImageManipulator.manipulate>;
  });
}

test('selected images are reduced to an area of 1600 by 1200 pixels, keep their order, and have the type of their new format', async () => {
  convertImages();
  const assets = [
    createAsset('jpeg', 4000, 3000),
    createAsset('png', 1000, 4800),
    createAsset('heic', 0, 0),
    createAsset('heic', 4032, 3024),
    createAsset('heic', 400, 300),
    createAsset('jpeg', 1600, 1200),
    createAsset('gif', 900, 900),
  ];
  jest.mocked(launchImageLibraryAsync).mockResolvedValue(createResult(assets));
  const pictures = await pickers.choosePictures(9);
  expect(
    pictures.map(
      picture => picture && [picture.fileName, picture.mimeType, picture.width, picture.height, picture.size],
    ),
  ).toEqual([
    ['x.jpeg', 'image/jpeg', 1600, 1200, 6],
    ['x.png', 'image/png', 632, 3036, 6],
    // This one can't be read.
    undefined,
    ['x.jpg', 'image/jpeg', 1600, 1200, 6],
    ['x.jpg', 'image/jpeg', 400, 300, 6],
    ['x.jpeg', 'image/jpeg', 1600, 1200, 6],
    ['x.gif', 'image/gif', 900, 900, 6],
  ]);
  // The copies of the reduced images are deleted.
  expect(assets.map(({ uri }) => new File(uri).exists)).toEqual([
    false,
    false,
    true,
    false,
    false,
    true,
    true,
  ]);
});

test.each([0, -1])('an image of the width %s can’t be opened, so it isn’t accepted', async width => {
  const result = createResult([{ ...createAsset('jpeg', width, width), base64: 'AAAA' }]);
  jest.mocked(launchImageLibraryAsync).mockResolvedValue(result);
  expect(await pickers.choosePictures(9)).toEqual([undefined]);
  jest.mocked(launchCameraAsync).mockResolvedValue(result);
  await expect(pickers.takePhoto({})).rejects.toThrow('Unreadable image');
});

test('the size and type of a photo are those of the data that is sent, and not of the camera’s original', async () => {
  const photo = { ...createAsset('heic', 4032, 3024), base64: contents.jpeg };
  jest.mocked(launchCameraAsync).mockResolvedValue(createResult([photo]));
  expect(await pickers.takePhoto({})).toMatchObject({ size: 6, mimeType: 'image/jpeg', fileName: 'x.jpg' });
});

test.each([
  ['of 5 MB', 'stays as it is', 5_000_000, {}, 4000],
  ['of more than 5 MB', 'is reduced', 5_000_001, {}, 1600],
  ['of an identity card', 'is reduced', 2_000_000, { fit: true }, 1600],
])('a photo %s from the camera %s', async (_, _result, size, options, width) => {
  convertImages();
  const base64 = Buffer.concat([Buffer.from(contents.jpeg, 'base64')], size).toString('base64');
  jest
    .mocked(launchCameraAsync)
    .mockResolvedValue(createResult([{ ...createAsset('jpeg', 4000, 3000), base64 }]));
  expect(await pickers.takePhoto(options)).toMatchObject({ width, height: width * 0.75 });
});

test.each([
  ['some minutes ago', 5, true],
  ['long ago', 15, false],
])('a photo for which the phone closed the app %s is available: %s', async (_, minutes, isAvailable) => {
  jest.mocked(getPendingResultAsync).mockResolvedValue(createResult([createAsset('jpeg', 9, 9)]));
  expect(await pickers.takeLostPhoto()).toBeUndefined();
  // The camera never returns a result.
  jest.mocked(launchCameraAsync).mockReturnValue(new Promise(() => {}));
  void pickers.takePhoto({});
  jest.setSystemTime(Date.now() + minutes * 60_000);
  expect(!!(await pickers.takeLostPhoto())).toBe(isAvailable);
  expect(await pickers.takeLostPhoto()).toBeUndefined();
});
