import { act, render, screen, userEvent } from '@testing-library/react-native';
import { Alert, Platform } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { showTexts } from '@/base/texts/text';
import { ThemeProvider } from '@/base/theme/orbisk';
import { permissions } from '@/platform/permissions';
import { pickers, type PickedDocument, type PickedPicture } from '@/platform/pickers';
import type { PickedFile } from './files';
import { ImagePicker } from './ImagePicker';
import type { PickingOptions } from './pickingHandlers';
import en from './texts/en.json';

const MB = 1_000_000;
const picture = (more: Partial<PickedPicture> = {}): PickedPicture => ({
  uri: 'file:///p.jpg',
  base64: 'QUJD',
  mimeType: 'image/jpeg',
  size: 3,
  fileName: 'p.jpg',
  width: 4,
  height: 3,
  ...more,
});
const file = (name: string, size = 3, mimeType = ''): PickedDocument => ({
  uri: `file:///${name}`,
  name,
  size,
  mimeType,
});

let requestPermissions: jest.SpyInstance;
let alerts: jest.SpyInstance;

beforeEach(() => {
  showTexts('en', en);
  alerts = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  requestPermissions = jest
    .spyOn(permissions, 'request')
    .mockImplementation(async names => names.map(() => 'granted'));
});
afterEach(() => {
  jest.restoreAllMocks();
});

/** Opens the sheet, presses an option and waits until the picker has finished. */
async function choose(option: string, options: Partial<PickingOptions> = {}) {
  const callbacks = {
    hide: jest.fn(),
    onChooseImage: jest.fn(),
    openDialog: jest.fn(),
    deletePhoto: jest.fn(),
  };
  const insets = { top: 0, bottom: 0, left: 0, right: 0 };
  await render(
    <SafeAreaProvider initialMetrics={{ frame: { x: 0, y: 0, width: 390, height: 844 }, insets }}>
      <ThemeProvider country="AE">
        <ImagePicker show actions={['Camera', 'Gallery', 'File', 'Cancel']} {...callbacks} {...options} />
      </ThemeProvider>
    </SafeAreaProvider>,
  );
  await userEvent.press(screen.getByText(option));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  await screen.unmount();
  return { ...callbacks, toasts: callbacks.openDialog.mock.calls.map(([dialog]) => dialog.message) };
}

describe('the file browser', () => {
  const tooLarge = en['ImagePicker.MaxFileSizeLimit'];
  const unsupported = en['DocumentUpload.docNotSupported'];
  const withoutType = en['EpharmacyAddress.errorMsgType'];

  // The picked files, the types that the screen gets, whether some files were too large, the count, toasts and alerts.
  test.each<[string, PickedDocument[], object, string[], boolean, number, string[], string[]]>([
    ['exactly 5 MB', [file('a.PDF', 5 * MB)], {}, ['pdf'], false, 1, [], []],
    [
      'one byte more than 5 MB',
      [file('a.pdf', 5 * MB + 1), file('b.docx')],
      {},
      ['docx'],
      true,
      2,
      [tooLarge],
      [],
    ],
    ['a PDF by its type', [file('scan', 3, 'application/pdf')], {}, ['pdf'], false, 1, [], []],
    [
      'files of unsupported types',
      [file('a.zip'), file('notes'), file('b.'), file('c.png')],
      {},
      ['png'],
      false,
      1,
      [],
      [unsupported, unsupported, withoutType],
    ],
    [
      'an unsupported type for care at home',
      [file('a.zip'), file('c.png')],
      { isFromHomecare: true },
      ['png'],
      false,
      1,
      [en['DocumentUpload.fileNotSupported']],
      [],
    ],
    [
      'large files without a message',
      [file('a.pdf', 6 * MB), file('c.png')],
      { showDialog: false },
      ['png'],
      true,
      2,
      [],
      [],
    ],
  ])('handles %s', async (_, files, options, kinds, someTooLarge, count, toasts, messages) => {
    jest.spyOn(pickers, 'chooseDocuments').mockResolvedValue(files);
    const result = await choose('File', { multiple: true, ...options });
    const [accepted, hasLargeFiles, counted] = result.onChooseImage.mock.calls[0]!;
    expect([accepted.map((document: PickedFile) => document.type), hasLargeFiles, counted]).toEqual([
      kinds,
      someTooLarge,
      count,
    ]);
    expect([result.toasts, alerts.mock.calls.map(([title]) => title)]).toEqual([toasts, messages]);
  });

  test('reports that all files were too large even if it should show no messages', async () => {
    jest.spyOn(pickers, 'chooseDocuments').mockResolvedValue([file('a.pdf', 6 * MB)]);
    const { onChooseImage, toasts } = await choose('File', { showDialog: false, isFromEpharmacy: true });
    expect([onChooseImage.mock.calls, toasts]).toEqual([[], [en['uploadRX.maxFileSizeLimit']]]);
  });
});

describe('the camera', () => {
  const content = { uri: 'file:///p.jpg', data: 'QUJD', base64: 'QUJD', mime: 'image/jpeg' };

  test.each<[string, Partial<PickingOptions>, Partial<PickedPicture>, object | undefined, string[]]>([
    ['a photo', {}, {}, { ...content, path: content.uri, size: 3 }, []],
    [
      'a plain photo for a video consultation',
      { isFromVideoConsultation: true },
      {},
      { ...content, type: 'image/jpeg' },
      [],
    ],
    ['no photo that is too large', {}, { size: 6 * MB }, undefined, [en['ImagePicker.MaxFileSizeLimit']]],
    ['an animation', {}, { mimeType: 'image/gif' }, { mime: 'image/gif' }, []],
    [
      'no animation for care at home',
      { isFromHomecare: true },
      { mimeType: 'image/gif' },
      undefined,
      [en['DocumentUpload.fileNotSupported']],
    ],
  ])('hands over %s', async (_, options, photo, handedOver, toasts) => {
    jest.replaceProperty(Platform, 'OS', 'ios');
    jest.spyOn(pickers, 'takePhoto').mockResolvedValue(picture(photo));
    const picked = await choose('Camera', options);
    expect(picked.onChooseImage.mock.calls).toMatchObject(handedOver ? [[handedOver]] : []);
    expect(picked.toasts).toEqual(toasts);
  });

  test('explains a refused permission, and ends without a message when the user cancels', async () => {
    const takePhoto = jest.spyOn(pickers, 'takePhoto').mockResolvedValue(undefined);
    expect((await choose('Camera')).onChooseImage).not.toHaveBeenCalled();
    requestPermissions.mockResolvedValue(['blocked']);
    await choose('Camera');
    expect(takePhoto).toHaveBeenCalledTimes(1);
    expect(alerts.mock.calls[0]!.slice(0, 2)).toEqual([
      en['EpharmacyAddress.Info'],
      en['EpharmacyAddress.cameraPermissionSetting'],
    ]);
  });

  test('tells the user if the photo can’t be read', async () => {
    jest.spyOn(pickers, 'takePhoto').mockRejectedValue(new Error('No room'));
    expect((await choose('Camera')).onChooseImage).not.toHaveBeenCalled();
    expect(alerts.mock.calls.map(([title]) => title)).toEqual([en['ImagePicker.unreadable']]);
  });

  test('offers the photo that was taken before the phone closed the app, and only then opens again', async () => {
    const takePhoto = jest.spyOn(pickers, 'takePhoto').mockResolvedValue(undefined);
    jest.spyOn(pickers, 'takeLostPhoto').mockResolvedValueOnce(picture());
    const { openDialog, onChooseImage } = await choose('Camera');
    expect(takePhoto).not.toHaveBeenCalled();
    openDialog.mock.calls[0]![0].onAcceptClick();
    expect(onChooseImage.mock.calls).toMatchObject([[content]]);
  });

  test('opens for an identity card after the user has confirmed the advice', async () => {
    const takePhoto = jest.spyOn(pickers, 'takePhoto').mockResolvedValue(picture());
    const { openDialog, onChooseImage, hide } = await choose('Camera', { isEmirateId: true });
    expect(takePhoto).not.toHaveBeenCalled();
    hide.mockClear();
    openDialog.mock.calls[0]![0].onAcceptClick();
    await act(() => jest.advanceTimersByTimeAsync(1000));
    expect(takePhoto).toHaveBeenCalledWith({ crop: false, fit: true });
    expect(onChooseImage).toHaveBeenCalledTimes(1);
    // The sheet may be open again by then, for the other side of the card.
    await act(() => jest.advanceTimersByTimeAsync(5000));
    expect(hide).not.toHaveBeenCalled();
  });
});

describe('the gallery', () => {
  test('returns one picture, or several with the number of selected ones', async () => {
    const choosePictures = jest
      .spyOn(pickers, 'choosePictures')
      .mockResolvedValue([picture(), picture({ size: 6 * MB })]);
    const single = await choose('Gallery');
    const { fileName, width, height, uri, base64, size } = picture();
    expect(single.onChooseImage.mock.calls).toEqual([
      [{ uri, base64, data: base64, mime: 'image/jpeg', size, fileName, width, height }],
    ]);
    const several = await choose('Gallery', { multiple: true });
    expect(several.onChooseImage.mock.calls).toEqual([[[expect.objectContaining({ fileSize: 3 })], true, 2]]);
    expect(choosePictures.mock.calls).toEqual([[1], [9]]);
  });

  test.each<[string, () => Promise<(PickedPicture | undefined)[]>, number]>([
    ['one of them', async () => [picture(), undefined], 1],
    ['the only one', async () => [undefined], 0],
    // Phones return none of them if they can't read one.
    ['the whole selection', () => Promise.reject(new Error('Loading bitmap failed')), 0],
  ])('tells the user if %s can’t be read, and uses the others', async (_, choosePictures, count) => {
    jest.spyOn(pickers, 'choosePictures').mockImplementation(choosePictures);
    const several = await choose('Gallery', { multiple: true });
    expect(several.onChooseImage.mock.calls[0]![0] ?? []).toHaveLength(count);
    const single = await choose('Gallery');
    expect(single.onChooseImage).toHaveBeenCalledTimes(count);
    expect(alerts.mock.calls.map(([title]) => title)).toEqual(Array(2).fill(en['ImagePicker.unreadable']));
  });

  test('shows no message if the screen itself reports large pictures', async () => {
    jest.spyOn(pickers, 'choosePictures').mockResolvedValue([picture({ size: 6 * MB })]);
    const { onChooseImage, toasts } = await choose('Gallery', { multiple: true, showDialog: false });
    expect([onChooseImage.mock.calls, toasts]).toEqual([[[[], true, 1]], []]);
  });

  test.each<[typeof Platform.OS, string, string[][][]]>([
    ['ios', 'Gallery', [[['PHOTO_LIBRARY']]]],
    ['ios', 'File', []],
    ['android', 'Gallery', []],
    ['android', 'File', []],
  ])('on %s the option "%s" requests the permissions %j', async (system, option, expectedRequests) => {
    jest.replaceProperty(Platform, 'OS', system);
    jest.spyOn(pickers, 'choosePictures').mockResolvedValue([]);
    jest.spyOn(pickers, 'chooseDocuments').mockResolvedValue([]);
    await choose(option);
    expect(requestPermissions.mock.calls).toEqual(expectedRequests);
  });
});

test.each([
  ['the third of three choices', 'Cancel', ['Camera', 'Gallery', 'Cancel'], 0],
  ['the last of four', 'Cancel', ['Camera', 'Gallery', 'File', 'Cancel'], 0],
  ['"Delete Photo"', 'Delete Photo', ['Camera', 'Gallery', 'Delete Photo', 'Cancel'], 1],
])('%s closes the sheet and opens nothing', async (_, option, actions, deletions) => {
  const chooseDocuments = jest.spyOn(pickers, 'chooseDocuments').mockResolvedValue([]);
  const { hide, deletePhoto } = await choose(option, { actions });
  expect(hide).toHaveBeenCalled();
  expect([
    deletePhoto.mock.calls.length,
    chooseDocuments.mock.calls.length,
    requestPermissions.mock.calls.length,
  ]).toEqual([deletions, 0, 0]);
});
