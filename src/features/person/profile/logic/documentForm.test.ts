import { documentFaults, emptyDocument, withoutPhoto, type DocumentForm } from './documentForm';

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
  ['a card that is over', { expiryDate: new Date(2026, 0, 14) }, { expiry: 'Validator.documentExpired' }],
  ['the back alone', { idImage: undefined }, { photos: 'Validator.uploadIdImageFront' }],
  ['the front alone', { idImageBack: undefined }, { photos: 'Validator.uploadIdImageBack' }],
  [
    'a number that the hospital has',
    { idImage: undefined, idImageBack: undefined, knownNumber: card.emirateId },
    {},
  ],
  [
    'a card that the hospital has, but which is over',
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
])('%s', (_, changed, faults) => expect(documentFaults({ ...card, ...changed }, false)).toEqual(faults));

test('removing the front removes what was read from the photos, removing the back doesn’t', () => {
  expect(withoutPhoto(card, 'idImageBack')).toEqual({ ...card, idImageBack: undefined });
  expect(withoutPhoto(card, 'idImage')).toMatchObject({ emirateId: '', expiryDate: undefined });
});
