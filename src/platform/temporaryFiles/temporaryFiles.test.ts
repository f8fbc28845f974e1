import { Directory, File, Paths } from 'expo-file-system';
import { Share } from 'react-native';
import { temporaryFiles } from '.';
import { outgoingFiles } from '../outgoingFiles';

const createFile = (...path: string[]) => {
  const file = new File(Paths.cache, ...path);
  file.create({ intermediates: true });
  return file;
};

test('`drop` deletes a single copy, `clear` deletes all copies, and other files stay', () => {
  const photo = createFile('ImagePicker', 'a.jpeg');
  const card = createFile('ImageManipulator', 'b.jpg');
  const prescription = createFile('DocumentPicker', 'c.pdf');
  const outsideFolder = createFile('d.PDF');
  const iphoneCopy = createFile('..', '..', 'tmp', 'com.pellio.app-Inbox', 'c.pdf');
  const otherFiles = [
    createFile('com.pellio.fonts', 'Mulish.ttf'),
    createFile('notes.txt'),
    createFile('..', '..', 'tmp', 'WebKit', 'f.txt'),
  ];
  const ownFile = new File(Paths.document, 'e.jpg');
  ownFile.create();
  const getExisting = () =>
    [photo, card, prescription, outsideFolder, iphoneCopy, ...otherFiles, ownFile].map(file => file.exists);

  temporaryFiles.drop(photo.uri, ownFile.uri, undefined, `${photo.uri}.gone`);
  expect(getExisting()).toEqual([false, true, true, true, true, true, true, true, true]);
  temporaryFiles.clear();
  expect(getExisting()).toEqual([false, false, false, false, false, true, true, true, true]);
  temporaryFiles.clear();
});

test('a shared file stays until the session ends, even if it was created elsewhere', async () => {
  const share = jest
    .spyOn(Share, 'share')
    .mockResolvedValue({ action: 'sharedAction', activityType: undefined });
  const sharedFile = new File('file:///tmp/ReactNative/1.png');
  sharedFile.create({ intermediates: true });
  await outgoingFiles.offer({ name: 'skin-report.png', type: 'image/png', from: { path: sharedFile.uri } });
  const { url } = share.mock.calls[0]![0] as { url: string };
  expect([sharedFile.exists, new File(url).name, new File(url).exists]).toEqual([
    false,
    'skin-report.png',
    true,
  ]);
  temporaryFiles.clear();
  expect(new File(url).exists).toBe(false);
});

test('a failed download leaves no incomplete file', async () => {
  jest.spyOn(File, 'downloadFileAsync').mockImplementation(async (_, file) => {
    (file as File).write('half');
    throw new Error('404');
  });
  await expect(temporaryFiles.fetch('https://pellio.example/a.pdf')).rejects.toThrow('404');
  expect(new Directory(Paths.cache, 'OpenedDocuments').list()).toEqual([]);
});
