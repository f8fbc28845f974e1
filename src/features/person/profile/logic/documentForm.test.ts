import { getDocumentErrors, emptyDocument, withoutPhoto, type DocumentForm } from './documentForm';

const photo = { uri: 'file:///photo' };
const card: DocumentForm = {
  ...emptyDocument,
  idImage: photo,
  idImageBack: photo,
  emirateId: '784-1990-1234567-1',
  expiryDate: new Date(2026, 0, 15),
  dob: new Date(1990, 1, 3),
};

beforeAll(() => jest.setSystemTime(new Date(2026, 0, 15, 18)));

test.each<[string, Partial<DocumentForm>, object]>([
  ['a card on its last day', {}, {}],
  ['an expired card', { expiryDate: new Date(2026, 0, 14) }, { expiry: 'Validator.documentExpired' }],
  ['the back alone', { idImage: undefined }, { photos: 'Validator.uploadIdImageFront' }],
  ['the front alone', { idImageBack: undefined }, { photos: 'Validator.uploadIdImageBack' }],
  [
    'a number that the hospital has on record',
    { idImage: undefined, idImageBack: undefined, knownNumber: card.emirateId },
    {},
  ],
  [
    'an expired card that the hospital has on record',
    {
      idImage: undefined,
      idImageBack: undefined,
      knownNumber: card.emirateId,
      expiryDate: new Date(2026, 0, 14),
    },
    // Another expiry date needs new photos.
    { photos: 'Validator.uploadIdImageFrontBack', expiry: 'Validator.documentExpired' },
  ],
  [
    'another visa status',
    { visaStatus: 'Tourist' },
    {
      photos: 'Validator.uploadIdImagePassport',
      number: 'Validator.validDocumentNumber',
      expiry: 'Validator.validExpiryDate',
    },
  ],
])('the errors for %s', (_, changed, errors) =>
  expect(getDocumentErrors({ ...card, ...changed }, false)).toEqual(errors),
);

test('removing the front removes the values that were read from the photos, removing the back doesn’t', () => {
  expect(withoutPhoto(card, 'idImageBack')).toEqual({ ...card, idImageBack: undefined });
  expect(withoutPhoto(card, 'idImage')).toMatchObject({ emirateId: '', expiryDate: undefined });
});
