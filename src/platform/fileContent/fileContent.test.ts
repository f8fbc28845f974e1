import { File, Paths } from 'expo-file-system';
import { convertFormDataAsync } from 'expo/src/winter/fetch/convertFormData';
import { fileContent } from '.';

// The forms and requests of the phones, which are others than those of the tests.
const PhoneForm: typeof FormData = jest.requireActual('react-native/Libraries/Network/FormData').default;
jest.requireActual('expo/src/winter/FormData').installFormDataPatch(PhoneForm);

test('a chosen file gets out of the phone with its name, its kind and its content', async () => {
  const copy = new File(Paths.cache, '7f3a.jpeg');
  copy.create();
  copy.write('picture');
  const form = new PhoneForm();
  form.append(
    'files',
    await fileContent.forForm({ uri: copy.uri, name: 'prescription.jpg', type: 'image/jpeg' }),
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
