import { Directory, File, Paths } from 'expo-file-system';
import { temporaryFiles } from '.';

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
  const others = [put('com.pellio.fonts', 'Mulish.ttf'), put('notes.txt')];
  const own = new File(Paths.document, 'e.jpg');
  own.create();
  const there = () => [photo, card, prescription, loose, ...others, own].map(file => file.exists);

  temporaryFiles.drop(photo.uri, own.uri, undefined, `${photo.uri}.gone`);
  expect(there()).toEqual([false, true, true, true, true, true, true]);
  temporaryFiles.clear();
  expect(there()).toEqual([false, false, false, false, true, true, true]);
  temporaryFiles.clear();
});

test('a document that could not be fetched leaves nothing behind', async () => {
  jest.spyOn(File, 'downloadFileAsync').mockImplementation(async (_, file) => {
    (file as File).write('half');
    throw new Error('404');
  });
  await expect(temporaryFiles.fetch('https://pellio.example/a.pdf')).rejects.toThrow('404');
  expect(new Directory(Paths.cache, 'OpenedDocuments').list()).toEqual([]);
});
