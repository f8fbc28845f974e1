import { act, renderHook } from '@testing-library/react-native';
import { restoreValues, restorableValues } from '@/base/navigation/useRestorableState';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { setDocument, setExtension } from '../../../../../gateway/patientRecord';
import { signIn, startApplication } from '../../../../../testing/application';
import { advanceClock } from '../../../../../testing/clock';
import { openRoutes } from '../../../../../testing/routes';
import { parseDay } from './documentRecord';
import { useIdentityDocument, type DocumentOptions } from './useIdentityDocument';

const KHALID = '9715010000070';
const photo = { uri: 'file:///new.png', base64: 'iVBORw0KGgo=', fileName: 'new.png' };

/** Opens a form. The hospital's record arrives a second later. */
async function openForm(options: Partial<DocumentOptions> = {}) {
  const { gateway } = await startApplication();
  const patient = gateway.state.patients[KHALID]!;
  await openRoutes('TabBar');
  await signIn('501000007');
  gateway.simulatedFailures.push({ path: 'his/Patient', mode: 'late', status: 0, times: 1, ms: 1000 });
  const hookOptions = { isOwn: true, readableKinds: [], onRead() {}, recordPatientId: KHALID, ...options };
  const open = () => renderHook(() => useIdentityDocument(hookOptions));
  const { result: form, unmount } = await open();
  const reopen = async () => {
    const storedValues = restorableValues();
    await unmount();
    restoreValues(storedValues);
    return (await open()).result;
  };
  return { gateway, patient, form, openAnew: reopen };
}

test('removing a photo also removes the date of birth that was read from it, but not one that the user has chosen', async () => {
  const [earlier, chosen] = [new Date(2019, 4, 2), new Date(2018, 0, 5)];
  const { patient, form } = await openForm({
    start: { dob: earlier },
    readableKinds: ['emiratesId'],
    readsBirthDate: true,
    recordPatientId: undefined,
  });
  const takePhoto = async () => {
    await act(() => form.current.addPhoto(photo, 'idImage'));
    await advanceClock(1000);
  };
  await takePhoto();
  await takePhoto();
  expect(form.current.form.dob).toEqual(parseDay(patient.birthDate));
  await act(() => form.current.removePhoto('idImage'));
  expect(form.current.form.dob).toEqual(earlier);

  await takePhoto();
  await act(() => form.current.change({ dob: chosen }));
  await act(() => form.current.removePhoto('idImage'));
  expect(form.current.form.dob).toEqual(chosen);
});

test('the number in a photo isn’t filled in if the photo was removed before it was read', async () => {
  const options = { readableKinds: ['emiratesId'], recordPatientId: undefined } as const;
  const { gateway, form } = await openForm(options);
  gateway.simulatedFailures = [
    { path: EndpointConst.READ_OCR_API, mode: 'late', status: 0, times: 1, ms: 500 },
  ];
  const takePhoto = () => act(() => form.current.addPhoto(photo, 'idImage'));
  await takePhoto();
  await act(() => form.current.removePhoto('idImage'));
  await advanceClock(1000);
  expect(form.current.form.emirateId).toBe('');
  await takePhoto();
  await advanceClock(1000);
  expect(form.current.form.emirateId).not.toBe('');
});

test('a late answer of the hospital doesn’t replace a new photo, or add data of the earlier document', async () => {
  const { form, openAnew } = await openForm();
  await act(() => form.current.addPhoto(photo, 'idImage'));
  await advanceClock(3000);
  const expected = { idImage: { uri: photo.uri }, emirateId: '' };
  expect(form.current.form).toMatchObject(expected);
  // After an ended session the record is read again, with the same result.
  const again = await openAnew();
  await advanceClock(3000);
  expect(again.current.form).toMatchObject(expected);
});

test('in Saudi Arabia the hospital’s record doesn’t change the chosen type of ID', async () => {
  const { patient, form } = await openForm({ isSaudi: true, start: { visaStatus: 'iqamaId' } });
  setDocument(patient, 'nationalId', '1000000009');
  setExtension(patient, 'visaStatus', 'nationalId');
  await advanceClock(3000);
  expect(form.current.form.visaStatus).toBe('iqamaId');
});
