import { store } from '@/base/store/store';
import { sendRequest } from '@/server/network/sendRequest';
import { ensureGuestToken } from '@/server/session/guestToken';
import { startApplication } from '../../../../testing/application';
import { settleWithClock } from '../../../../testing/clock';
import { clinicDataSelector, doctorConsultationType, doctorDetailsSelector, doctors } from './doctors';
import { getAvailableSlots } from './slots';

const selectClinics = clinicDataSelector();
const readSelectors = () =>
  [doctorDetailsSelector(), selectClinics, doctorConsultationType()].map(select => select(store.getState()));

test('selectors return the clinics and the consultation type of a doctor, and empty values before the record has loaded', async () => {
  await startApplication();
  await ensureGuestToken();
  expect(readSelectors()).toEqual([null, [], '']);
  await settleWithClock(sendRequest(doctors.commands.getDoctorDetails, { params: { doctorId: '1001' } }));
  const [doctor, clinics, modes] = readSelectors();
  expect(doctor).toMatchObject({ id: '1001' });
  expect(clinics).toHaveLength(2);
  expect(clinics).toContainEqual(
    expect.objectContaining({ clinicName: expect.any(String), phone: expect.stringMatching(/^\+971/) }),
  );
  expect(modes).toBe('BOTH');
  expect(readSelectors()[1]).toBe(clinics);
});

test('a request for free times omits the cache option of pages outside this repository', async () => {
  await startApplication();
  const fetchSpy = jest.spyOn(globalThis, 'fetch');
  const params = { doctorHisId: '7', startTime: '2024-05-01$,2024-05-02', enableCache: true };
  await settleWithClock(sendRequest(getAvailableSlots, { params }).catch(() => {}));
  expect(String(fetchSpy.mock.lastCall![0])).toMatch(/startTime:[^:]*$/);
});

test('an address loses only its first line break, and missing texts of a clinic are empty', () => {
  const position = { latitude: 25, longitude: 55 };
  const contained = [
    { resourceType: 'Location', position, address: { text: 'Tower 1,\n5th floor\nDubai' } },
    {
      resourceType: 'Location',
      name: 'Marina',
      telecom: [{ system: 'email', value: 'a@b.c' }],
      extension: [{ url: 'area' }, { url: 'distance', valueString: null }],
    },
  ];
  const extension = [{ url: 'consultationType', valueString: null }];
  const data = { entry: [{ resource: { resourceType: 'Practitioner', contained, extension } }] };
  store.dispatch(doctors.signals.getDoctorDetails.success(data));
  expect(selectClinics(store.getState())).toMatchObject([
    { clinicName: '', clinicImage: '', address: 'Tower 1,5th floor\nDubai', location: position },
    { clinicName: 'Marina', address: '', area: '', distance: '', phone: undefined },
  ]);
  expect(doctorConsultationType()(store.getState())).toBe('');
});
