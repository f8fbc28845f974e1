import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { navigationRef } from '@/base/navigation/ref';
import { ensureGuestToken } from '@/server/session/guestToken';
import { startApplication } from '../../../../../testing/application';
import { changeResponses } from '../../../../../testing/changeResponses';
import { renderScreens } from '../../../../../testing/renderScreens';
import { setTestLanguage } from '../../../../../testing/setTestLanguage';
import { DoctorListing } from '../../listing/screens/DoctorListing';
import { ClinicDetails } from './ClinicDetails';
import { ClinicListing } from './ClinicListing';

const Doctors = () => <Text>Doctors</Text>;
const soon = { timeout: 4000 };

test('a guest opens the nearest clinic, and then its doctors of one speciality', async () => {
  await startApplication();
  await ensureGuestToken({ renew: true });
  await renderScreens([
    { name: 'ClinicListing', component: ClinicListing },
    { name: 'ClinicDetails', component: ClinicDetails },
    { name: 'DoctorListing', component: Doctors },
  ]);
  const clinics = await screen.findAllByRole('button', { name: /^\d+ doctors/ }, soon);
  expect(clinics[0]).toHaveTextContent(/Pellio Hospital Downtown/);
  await userEvent.press(clinics[0]!);

  // Two of its doctors are visible at first, the others after a press.
  const doctors = () => screen.getAllByRole('button', { name: /^Dr\. / });
  await screen.findByText('More doctors', {}, soon);
  expect(doctors()).toHaveLength(2);
  await userEvent.press(screen.getByRole('button', { name: 'More doctors' }));
  await waitFor(() => expect(doctors()).toHaveLength(11), soon);

  await userEvent.press(await screen.findByRole('radio', { name: /^Cardiology/ }, soon));
  await waitFor(() => expect(screen.getByText('Dr. Samir Toukan')).toBeOnTheScreen(), soon);
  await userEvent.press(screen.getByRole('button', { name: 'Book appointment' }));
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'DoctorListing',
    params: {
      facilityid: 'Pellio Hospital Downtown',
      selectedSpeciality: 'Cardiology',
      isFromFacility: true,
    },
  });
});

test('more clinics follow after a page that isn’t full', async () => {
  await startApplication();
  await ensureGuestToken({ renew: true });
  let nextClinics: unknown[] = [];
  const undo = [
    changeResponses<{ data: unknown[] }>(/v1\/clinics\/.*page=0/, ({ data }) => {
      nextClinics = data.slice(1);
      return { data: data.slice(0, 1) };
    }),
    changeResponses(/v1\/clinics\/.*page=1/, () => ({ data: nextClinics })),
  ];
  await renderScreens([{ name: 'ClinicListing', component: ClinicListing }]);
  const getClinics = () => screen.getAllByRole('button', { name: /^\d+ doctors/ });
  await waitFor(() => expect(getClinics()).toHaveLength(4), soon);
  undo.reverse().forEach(restore => restore());
});

test('a clinic with hundreds of doctors shows them in the list of doctors, which has pages', async () => {
  await startApplication();
  await ensureGuestToken({ renew: true });
  const undo = changeResponses<object>('v2/doctors/facility', answer => ({
    ...answer,
    totalSearchHits: 300,
  }));
  await renderScreens([
    { name: 'ClinicListing', component: ClinicListing },
    { name: 'ClinicDetails', component: ClinicDetails },
    { name: 'DoctorListing', component: Doctors },
  ]);
  await userEvent.press((await screen.findAllByRole('button', { name: /^\d+ doctors/ }, soon))[0]!);
  await userEvent.press(await screen.findByRole('button', { name: 'More doctors' }, soon));
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'DoctorListing',
    params: { facilityid: 'Pellio Hospital Downtown', isFromFacility: true },
  });
  undo();
});

test('in Arabic a clinic has its Arabic name, also above the list of its doctors', async () => {
  await startApplication();
  await ensureGuestToken({ renew: true });
  await setTestLanguage('ar');
  await renderScreens([
    { name: 'ClinicListing', component: ClinicListing },
    { name: 'ClinicDetails', component: ClinicDetails },
    { name: 'DoctorListing', component: DoctorListing },
  ]);
  const name = 'مستشفى بيليو وسط المدينة';
  await userEvent.press((await screen.findAllByRole('button', { name: new RegExp(name) }, soon))[0]!);
  await screen.findByRole('header', { name }, soon);
  await userEvent.press(screen.getByRole('button', { name: 'حجز موعد' }));
  expect(await screen.findByRole('header', { name }, soon)).toBeOnTheScreen();
});
