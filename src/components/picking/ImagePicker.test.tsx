import { act, render, screen, userEvent } from '@testing-library/react-native';
import { Alert, Platform } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { showTexts } from '@/base/texts/text';
import { ThemeProvider } from '@/base/theme/orbisk';
import { permissions } from '@/platform/permissions';
import { pickers, type PickedDocument, type Picture } from '@/platform/pickers';
import { ImagePicker } from './ImagePicker';
import type { PickedFile } from './files';
import type { PickingOptions } from './steps';
import en from './texts/en.json';

const MB = 1_000_000;
const picture = (more: Partial<Picture> = {}): Picture => ({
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

let asked: jest.SpyInstance;
let alerts: jest.SpyInstance;

beforeEach(() => {
  showTexts('en', en);
  alerts = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  asked = jest.spyOn(permissions, 'request').mockImplementation(async names => names.map(() => 'granted'));
});
afterEach(() => {
  jest.restoreAllMocks();
});

/** Opens the sheet, presses a choice and waits until the picker has done its work. */
async function choose(choice: string, options: Partial<PickingOptions> = {}) {
  const given = { hide: jest.fn(), onChooseImage: jest.fn(), openDialog: jest.fn(), deletePhoto: jest.fn() };
  const insets = { top: 0, bottom: 0, left: 0, right: 0 };
  await render(
    <SafeAreaProvider initialMetrics={{ frame: { x: 0, y: 0, width: 390, height: 844 }, insets }}>
      <ThemeProvider country="AE">
        <ImagePicker show actions={['Camera', 'Gallery', 'File', 'Cancel']} {...given} {...options} />
      </ThemeProvider>
    </SafeAreaProvider>,
  );
  await userEvent.press(screen.getByText(choice));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  await screen.unmount();
  return { ...given, toasts: given.openDialog.mock.calls.map(([dialog]) => dialog.message) };
}

describe('the file browser', () => {
  const tooLarge = en['ImagePicker.MaxFileSizeLimit'];
  const other = en['DocumentUpload.docNotSupported'];
  const nameless = en['EpharmacyAddress.errorMsgType'];

  // The files chosen, the kinds handed over, whether some were too large, the count, toasts and alerts.
  test.each<[string, PickedDocument[], object, string[], boolean, number, string[], string[]]>([
    ['exactly 5 MB', [file('a.PDF', 5 * MB)], {}, ['pdf'], false, 1, [], []],
    ['one byte more', [file('a.pdf', 5 * MB + 1), file('b.docx')], {}, ['docx'], true, 2, [tooLarge], []],
    ['a PDF by its type', [file('scan', 3, 'application/pdf')], {}, ['pdf'], false, 1, [], []],
    [
      'kinds nobody reads',
      [file('a.zip'), file('notes'), file('b.'), file('c.png')],
      {},
      ['png'],
      false,
      1,
      [],
      [other, other, nameless],
    ],
    [
      'the same at home',
      [file('a.zip'), file('c.png')],
      { isFromHomecare: true },
      ['png'],
      false,
      1,
      [en['DocumentUpload.fileNotSupported']],
      [],
    ],
    [
      'a silent picker',
      [file('a.pdf', 6 * MB), file('c.png')],
      { showDialog: false },
      ['png'],
      true,
      2,
      [],
      [],
    ],
  ])('takes %s', async (_, files, options, kinds, someTooLarge, count, toasts, messages) => {
    jest.spyOn(pickers, 'chooseDocuments').mockResolvedValue(files);
    const picked = await choose('File', { multiple: true, ...options });
    const [accepted, dropped, counted] = picked.onChooseImage.mock.calls[0]!;
    expect([accepted.map((one: PickedFile) => one.type), dropped, counted]).toEqual([
      kinds,
      someTooLarge,
      count,
    ]);
    expect([picked.toasts, alerts.mock.calls.map(([title]) => title)]).toEqual([toasts, messages]);
  });

  test('says that everything was too large even when it is to be silent', async () => {
    jest.spyOn(pickers, 'chooseDocuments').mockResolvedValue([file('a.pdf', 6 * MB)]);
    const { onChooseImage, toasts } = await choose('File', { showDialog: false, isFromEpharmacy: true });
    expect([onChooseImage.mock.calls, toasts]).toEqual([[], [en['uploadRX.maxFileSizeLimit']]]);
  });
});

describe('the camera', () => {
  const content = { uri: 'file:///p.jpg', data: 'QUJD', base64: 'QUJD', mime: 'image/jpeg' };

  test.each<[string, Partial<PickingOptions>, Partial<Picture>, object | undefined, string[]]>([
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
      'no animation at home',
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

  test('explains a refused permission and ends quietly when cancelled', async () => {
    const taken = jest.spyOn(pickers, 'takePhoto').mockResolvedValue(undefined);
    expect((await choose('Camera')).onChooseImage).not.toHaveBeenCalled();
    asked.mockResolvedValue(['blocked']);
    await choose('Camera');
    expect(taken).toHaveBeenCalledTimes(1);
    expect(alerts.mock.calls[0]!.slice(0, 2)).toEqual([
      en['EpharmacyAddress.Info'],
      en['EpharmacyAddress.cameraPermissionSetting'],
    ]);
  });

  test('offers the photo with which the phone closed the application, before it opens again', async () => {
    const taken = jest.spyOn(pickers, 'takePhoto').mockResolvedValue(undefined);
    jest.spyOn(pickers, 'takeLostPhoto').mockResolvedValueOnce(picture());
    const { openDialog, onChooseImage } = await choose('Camera');
    expect(taken).not.toHaveBeenCalled();
    openDialog.mock.calls[0]![0].onAcceptClick();
    expect(onChooseImage.mock.calls).toMatchObject([[content]]);
  });

  test('of an identity card opens after the advice was read', async () => {
    const taken = jest.spyOn(pickers, 'takePhoto').mockResolvedValue(picture());
    const { openDialog, onChooseImage } = await choose('Camera', { isEmirateId: true });
    expect(taken).not.toHaveBeenCalled();
    openDialog.mock.calls[0]![0].onAcceptClick();
    await act(() => jest.advanceTimersByTimeAsync(1000));
    expect(taken).toHaveBeenCalledWith({ crop: false });
    expect(onChooseImage).toHaveBeenCalledTimes(1);
  });
});

describe('the gallery', () => {
  test('hands over one picture, or several with the number chosen', async () => {
    const chosen = jest
      .spyOn(pickers, 'choosePictures')
      .mockResolvedValue([picture(), picture({ size: 6 * MB })]);
    const single = await choose('Gallery');
    const { fileName, width, height, uri, base64, size } = picture();
    expect(single.onChooseImage.mock.calls).toEqual([
      [{ uri, base64, data: base64, mime: 'image/jpeg', size, fileName, width, height }],
    ]);
    const several = await choose('Gallery', { multiple: true });
    expect(several.onChooseImage.mock.calls).toEqual([[[expect.objectContaining({ fileSize: 3 })], true, 2]]);
    expect(chosen.mock.calls).toEqual([[1], [9]]);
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
  ])('on %s "%s" asks for %j', async (system, choice, names) => {
    jest.replaceProperty(Platform, 'OS', system);
    jest.spyOn(pickers, 'choosePictures').mockResolvedValue([]);
    jest.spyOn(pickers, 'chooseDocuments').mockResolvedValue([]);
    await choose(choice);
    expect(asked.mock.calls).toEqual(names);
  });
});

test.each([
  ['the third of three choices', 'Cancel', ['Camera', 'Gallery', 'Cancel'], 0],
  ['the last of four', 'Cancel', ['Camera', 'Gallery', 'File', 'Cancel'], 0],
  ['"Delete Photo"', 'Delete Photo', ['Camera', 'Gallery', 'Delete Photo', 'Cancel'], 1],
])('%s closes the sheet and opens nothing', async (_, choice, actions, deletions) => {
  const browsed = jest.spyOn(pickers, 'chooseDocuments').mockResolvedValue([]);
  const { hide, deletePhoto } = await choose(choice, { actions });
  expect(hide).toHaveBeenCalled();
  expect([deletePhoto.mock.calls.length, browsed.mock.calls.length, asked.mock.calls.length]).toEqual([
    deletions,
    0,
    0,
  ]);
});
