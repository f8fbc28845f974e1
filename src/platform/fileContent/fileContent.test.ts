import { File, Paths } from 'expo-file-system';
import { convertFormDataAsync } from 'expo/src/winter/fetch/convertFormData';
import { fileContent } from '.';

// The forms and requests of the phones, which are others than those of the tests.
const PhoneForm: typeof FormData = jest.requireActual('react-native/Libraries/Network/FormData').default;
jest.requireActual('expo/src/winter/FormData').installFormDataPatch(PhoneForm);

const copied = () => {
  const copy = new File(Paths.cache, '7f3a.jpeg');
  copy.create();
  copy.write('picture');
  return copy.uri;
};

test.each([
  ['a chosen file', copied],
  ['a photo that has lost its place', () => `data:image/jpeg;base64,${btoa('picture')}`],
])('%s gets out of the phone with its name, its kind and its content', async (_, place) => {
  const form = new PhoneForm();
  form.append(
    'files',
    await fileContent.forForm({ uri: place(), name: 'prescription.jpg', type: 'image/jpeg' }),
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
