import { act, renderHook } from '@testing-library/react-native';
import { setDocument, setExtension } from '../../../../../gateway/patientRecord';
import { signIn, startApplication } from '../../../../../testing/application';
import { pass } from '../../../../../testing/clock';
import { openRoutes } from '../../../../../testing/routes';
import { useIdentityDocument } from './useIdentityDocument';

const KHALID = '9715010000070';
const photo = { uri: 'file:///new.png', base64: 'AA==', fileName: 'new.png' };

/** A form to which the hospital tells what it knows a second later. */
async function openForm(options: { isSaudi?: boolean; start?: { visaStatus: string } } = {}) {
  const { gateway } = await startApplication();
  const patient = gateway.state.patients[KHALID]!;
  await openRoutes('TabBar');
  await signIn('501000007');
  gateway.troubles.push({ path: 'his/Patient', mode: 'late', status: 0, times: 1, ms: 1000 });
  const given = { reads: [], onRead() {}, hospitalRecordOf: KHALID, ...options };
  return { patient, form: (await renderHook(() => useIdentityDocument(given))).result };
}

test('a photo that was just taken stays, with nothing of the former document, when the hospital answers late', async () => {
  const { form } = await openForm();
  await act(() => form.current.addPhoto(photo, 'idImage'));
  await pass(3000);
  expect(form.current.form).toMatchObject({ idImage: { uri: photo.uri }, emirateId: '' });
});

test('in Saudi Arabia the type of ID stays the chosen one, whatever else the hospital has seen', async () => {
  const { patient, form } = await openForm({ isSaudi: true, start: { visaStatus: 'iqamaId' } });
  setDocument(patient, 'nationalId', '1000000009');
  setExtension(patient, 'visaStatus', 'nationalId');
  await pass(3000);
  expect(form.current.form.visaStatus).toBe('iqamaId');
});
