import { ImageManipulator } from 'expo-image-manipulator';
import { launchImageLibraryAsync } from 'expo-image-picker';
import { pickers } from '.';

jest.mock('expo-image-picker', () => ({
  launchImageLibraryAsync: jest.fn(),
  UIImagePickerPreferredAssetRepresentationMode: {},
}));
jest.mock('expo-image-manipulator', () => ({
  ImageManipulator: { manipulate: jest.fn() },
  SaveFormat: { JPEG: 'jpeg', PNG: 'png' },
}));

const picture = (mimeType: string, width: number, height: number) => ({
  uri: 'large',
  mimeType,
  fileName: 'x',
  fileSize: 9_000_000,
  base64: '',
  width,
  height,
});

test('chosen pictures come within 700 by 700 points, in their order', async () => {
  jest.mocked(ImageManipulator.manipulate).mockImplementation((): any => ({
    resize: (size: object) => ({
      renderAsync: async () => ({
        saveAsync: async ({ format }: any) => ({ uri: format, base64: 'abcd', ...size }),
      }),
    }),
  }));
  const assets = [
    picture('image/jpeg', 4000, 3000),
    picture('image/png', 700, 1400),
    picture('image/jpeg', 700, 500),
    picture('image/gif', 900, 900),
  ];
  jest.mocked(launchImageLibraryAsync).mockResolvedValue({ assets } as any);
  const chosen = await pickers.choosePictures(9);
  expect(chosen.map(({ uri, width, height, size }) => [uri, width, height, size])).toEqual([
    ['jpeg', 700, 525, 3],
    ['png', 350, 700, 3],
    ['large', 700, 500, 9_000_000],
    ['large', 900, 900, 9_000_000],
  ]);
});
