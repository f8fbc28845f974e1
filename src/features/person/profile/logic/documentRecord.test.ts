import type { Patient } from 'fhir/r4';
import { withExtension } from '@/base/helpers/fhir';
import { emptyDocument } from './documentForm';
import { getRecordedDocument, withDocument } from './documentRecord';

const passport = {
  ...emptyDocument,
  visaStatus: 'Tourist',
  // Capitals are made when the number is saved.
  passportno: 'a1234567',
  passportExpiryDate: new Date(2031, 5, 30),
  passportImage: { uri: 'data:image/png;base64,AAAA', base64: 'AAAA', mime: 'image/png', fileName: 'p.png' },
};
const card = { ...emptyDocument, emirateId: '784-1990-1234567-1' };
const patient: Patient = {
  resourceType: 'Patient',
  extension: withDocument(withDocument([], card), passport),
};

test('the requested kind of document is read from a record, and by default the one of the visa status', () => {
  expect(getRecordedDocument(patient, 'passport')).toEqual({
    visaStatus: 'Tourist',
    knownNumber: 'A1234567',
    passportno: 'A1234567',
    passportExpiryDate: passport.passportExpiryDate,
    passportImage: expect.objectContaining(passport.passportImage),
  });
  expect(getRecordedDocument(patient)).toMatchObject({ visaStatus: 'Tourist', passportno: 'A1234567' });
  const resident = { ...patient, extension: withExtension(patient.extension, 'visaStatus', 'Residence') };
  expect(getRecordedDocument(resident)).toMatchObject({ visaStatus: 'Residence', emirateId: card.emirateId });
  expect(getRecordedDocument(patient, 'iqamaId')).toEqual({});
});

test('the values of a passport aren’t saved with a document of another kind', () => {
  const extension = withDocument([], { ...passport, visaStatus: 'iqamaId', iqamaId: '2000000003' });
  expect(getRecordedDocument({ resourceType: 'Patient', extension }, 'iqamaId')).toEqual({
    visaStatus: 'iqamaId',
    knownNumber: '2000000003',
    iqamaId: '2000000003',
  });
});

test.each(['2031-06-30', '30/06/2031', '2031-06-30T22:00:00Z'])('%s is the same day everywhere', end => {
  const id = { url: 'id', valueIdentifier: { value: '1', period: { end } } };
  const extension = [{ url: 'documentList', extension: [{ url: 'passport', extension: [id] }] }];
  expect(getRecordedDocument({ resourceType: 'Patient', extension }).passportExpiryDate).toEqual(
    new Date(2031, 5, 30),
  );
});
