import type { PickedFile } from '@/components/picking/files';
import { fileContent } from '@/platform/fileContent';
import { getUploadDocParmas, kindOfMime } from './uploadPayload';

const photo: PickedFile = { uri: 'file:///photos/IMG_7.jpg', mime: 'image/jpeg', data: 'cGhvdG8=' };
const pdf: PickedFile = { uri: 'file:///files/a1', type: 'pdf', name: 'Blood test.pdf' };

const getPayloadFields = async (file: PickedFile) => {
  const [payload] = await getUploadDocParmas([file], '7', '9');
  const { attachment } = payload!.content[0]!;
  return [payload!.extension![1]!.valueString, attachment.title, attachment.data];
};

beforeEach(() => {
  fileContent.readBase64 = async uri => {
    if (uri.includes('gone')) throw new Error('No such file');
    return 'ZmlsZQ==';
  };
});

test.each<[string, PickedFile, unknown[]]>([
  ['a photo without a name', photo, ['jpeg', 'IMG_7.jpg', 'cGhvdG8=']],
  ['a PDF file', pdf, ['pdf', 'Blood test.pdf', 'ZmlsZQ==']],
  ['a picture among the files', { uri: 'x', type: 'png', name: 'x.png' }, ['png', 'x.png', 'ZmlsZQ==']],
  [
    'a photo whose address in a browser is its content',
    { ...photo, uri: 'data:image/jpeg;base64,ab/cd' },
    ['jpeg', expect.stringMatching(/^[\da-f]{8}-/), 'cGhvdG8='],
  ],
])('the payload of %s', async (_, file, expected) => expect(await getPayloadFields(file)).toEqual(expected));

test('a file that can’t be read is left out, and the others keep their order', async () => {
  const all = await getUploadDocParmas([pdf, { ...pdf, uri: 'gone' }, photo], '7', '9');
  expect(all.map(({ content }) => content[0]!.attachment.title)).toEqual(['Blood test.pdf', 'IMG_7.jpg']);
});

test.each([
  ['application/vnd.openxmlformats-officedocument.wordprocessingml.document', 'docx'],
  ['application/pdf', 'pdf'],
  ['image/jpeg', 'jpeg'],
])('the type of a file with the MIME type %s is %s', (mime, kind) => expect(kindOfMime(mime)).toBe(kind));
