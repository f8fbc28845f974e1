import { File, Paths } from 'expo-file-system';
import { convertFormDataAsync } from 'expo/src/winter/fetch/convertFormData';
import { fileContent } from '.';

// Phones use other implementations of `FormData` and requests than the tests do.
const PhoneForm: typeof FormData = jest.requireActual('react-native/Libraries/Network/FormData').default;
jest.requireActual('expo/src/winter/FormData').installFormDataPatch(PhoneForm);

const createFile = () => {
  const copy = new File(Paths.cache, '7f3a.jpeg');
  copy.create();
  copy.write('picture');
  return copy.uri;
};

test.each([
  ['a chosen file', createFile],
  ['a photo that has lost its place', () => `data:image/jpeg;base64,${btoa('picture')}`],
])('%s is sent with its name, its type and its content', async (_, getUri) => {
  const form = new PhoneForm();
  form.append(
    'files',
    await fileContent.forForm({ uri: getUri(), name: 'prescription.jpg', type: 'image/jpeg' }),
  );
  const { body } = await convertFormDataAsync(form, 'edge');
  expect(new TextDecoder().decode(body).split('\r\n')).toEqual([
    '--edge',
    'content-disposition: form-data; name="files"; filename="prescription.jpg"',
    'content-type: image/jpeg',
    '',
    'picture',
    '--edge--',
    '',
  ]);
});
