import { Directory, File, Paths } from 'expo-file-system';
import { Share } from 'react-native';
import { temporaryFiles } from '.';
import { outgoingFiles } from '../outgoingFiles';

const put = (...place: string[]) => {
  const file = new File(Paths.cache, ...place);
  file.create({ intermediates: true });
  return file;
};

test('a copy goes when its use ends, all others with the session, and nothing else with them', () => {
  const photo = put('ImagePicker', 'a.jpeg');
  const card = put('ImageManipulator', 'b.jpg');
  const prescription = put('DocumentPicker', 'c.pdf');
  const loose = put('d.PDF');
  const phonesOwn = put('..', '..', 'tmp', 'com.pellio.app-Inbox', 'c.pdf');
  const others = [
    put('com.pellio.fonts', 'Mulish.ttf'),
    put('notes.txt'),
    put('..', '..', 'tmp', 'WebKit', 'f.txt'),
  ];
  const own = new File(Paths.document, 'e.jpg');
  own.create();
  const there = () => [photo, card, prescription, loose, phonesOwn, ...others, own].map(file => file.exists);

  temporaryFiles.drop(photo.uri, own.uri, undefined, `${photo.uri}.gone`);
  expect(there()).toEqual([false, true, true, true, true, true, true, true, true]);
  temporaryFiles.clear();
  expect(there()).toEqual([false, false, false, false, false, true, true, true, true]);
  temporaryFiles.clear();
});

test('what is shared stays until the session ends, wherever it was made', async () => {
  const share = jest
    .spyOn(Share, 'share')
    .mockResolvedValue({ action: 'sharedAction', activityType: undefined });
  const made = new File('file:///tmp/ReactNative/1.png');
  made.create({ intermediates: true });
  await outgoingFiles.offer({ name: 'skin-report.png', type: 'image/png', from: { place: made.uri } });
  const { url } = share.mock.calls[0]![0] as { url: string };
  expect([made.exists, new File(url).name, new File(url).exists]).toEqual([false, 'skin-report.png', true]);
  temporaryFiles.clear();
  expect(new File(url).exists).toBe(false);
});

test('a document that could not be fetched leaves nothing behind', async () => {
  jest.spyOn(File, 'downloadFileAsync').mockImplementation(async (_, file) => {
    (file as File).write('half');
    throw new Error('404');
  });
  await expect(temporaryFiles.fetch('https://pellio.example/a.pdf')).rejects.toThrow('404');
  expect(new Directory(Paths.cache, 'OpenedDocuments').list()).toEqual([]);
});
