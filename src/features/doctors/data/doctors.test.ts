import { startApplication } from '../../../../testing/application';
import { settleWithClock } from '../../../../testing/clock';
import { store } from '@/base/store/handle';
import { sendRequest } from '@/server/network/wrapper';
import { ensureGuestToken } from '@/server/session/guestToken';
import { getAvailableSlots } from './slots';
import { clinicDataSelector, doctorConsultationType, doctorDetailsSelector, doctors } from './doctors';

const clinicsOf = clinicDataSelector();
const read = () =>
  [doctorDetailsSelector(), clinicsOf, doctorConsultationType()].map(select => select(store.getState()));

test('a doctor’s record tells of the clinics, and of nobody before it has come', async () => {
  await startApplication();
  await ensureGuestToken();
  expect(read()).toEqual([null, [], '']);
  await settleWithClock(sendRequest(doctors.commands.getDoctorDetails, { params: { doctorId: '1001' } }));
  const [doctor, clinics, modes] = read();
  expect(doctor).toMatchObject({ id: '1001' });
  expect(clinics).toHaveLength(2);
  expect(clinics).toContainEqual(
    expect.objectContaining({ clinicName: expect.any(String), phone: expect.stringMatching(/^\+971/) }),
  );
  expect(modes).toBe('BOTH');
  expect(read()[1]).toBe(clinics);
});

test('free times are asked for without what pages outside tell of a cache', async () => {
  await startApplication();
  const asked = jest.spyOn(globalThis, 'fetch');
  const params = { doctorHisId: '7', startTime: '2024-05-01$,2024-05-02', enableCache: true };
  await settleWithClock(sendRequest(getAvailableSlots, { params }).catch(() => {}));
  expect(String(asked.mock.lastCall![0])).toMatch(/startTime:[^:]*$/);
});

test('an address loses its first line break only, and what a clinic doesn’t say is empty', () => {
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
  expect(clinicsOf(store.getState())).toMatchObject([
    { clinicName: '', clinicImage: '', address: 'Tower 1,5th floor\nDubai', location: position },
    { clinicName: 'Marina', address: '', area: '', distance: '', phone: undefined },
  ]);
  expect(doctorConsultationType()(store.getState())).toBe('');
});
