import { act, screen, userEvent } from '@testing-library/react-native';
import { navigationRef, openRoute } from '@/base/navigation/ref';
import { store } from '@/base/store/store';
import { bookingScreens } from '@/features/booking/routes';
import { clinicRoutes } from '@/features/doctors/clinics/routes';
import { listingRoutes } from '@/features/doctors/listing/routes';
import { setNextBookingPatient } from '@/server/session/family';
import { ensureGuestToken } from '@/server/session/guestToken';
import { signIn, startApplication } from '../../../../testing/application';
import { renderScreens } from '../../../../testing/renderScreens';
import { press } from '../../../../testing/userActions';
import { searchScreens } from '../routes';

const Home = () => null;
const waitOptions = { timeout: 5000 };
const getPatientName = async () => (await screen.findByText(/ Al Marri$/, {}, waitOptions)).props.children;
/** Selects Noura on the doctor's page, and returns to the list. */
async function chooseNoura() {
  await press('Change');
  await press(/Noura/, 'radio');
  await act(() => navigationRef.goBack());
}
const openDoctor = async (index: number) =>
  userEvent.press((await screen.findAllByRole('button', { name: /^Dr\. / }, waitOptions))[index]!);

test.each([
  ['DoctorListing', { title: 'General Medicine', isFromSpeciality: true }],
  ['ClinicDetails', { id: '101' }],
  ['TeleSearchView', { searchKey: 'general' }],
] as const)(
  'the patient selected for one doctor of a list is also selected for the next doctor: %s',
  async (list, params) => {
    await startApplication();
    await ensureGuestToken();
    await renderScreens([
      { name: 'TabBar', component: Home },
      ...searchScreens,
      ...listingRoutes,
      ...clinicRoutes,
      ...bookingScreens,
    ]);
    await signIn('501000007');
    const openList = () => act(() => openRoute(list, params));
    await openList();
    await openDoctor(0);
    expect(await getPatientName()).toBe('Khalid Al Marri');
    await chooseNoura();
    await openDoctor(1);
    expect(await getPatientName()).toBe('Noura Al Marri');

    // A new search starts with the default patient again.
    await act(() => navigationRef.navigate('TabBar', undefined, { pop: true }));
    await openList();
    await openDoctor(1);
    expect(await getPatientName()).toBe('Khalid Al Marri');

    // If another patient is selected for all new bookings, this list uses that patient, too.
    await chooseNoura();
    const { userProfileList } = store.getState().userReducer.loggedInUser;
    await act(() =>
      setNextBookingPatient(
        userProfileList.find(({ resource }) => /Latifa/.test(resource.name![0]!.text!))!.resource,
      ),
    );
    await openDoctor(0);
    expect(await getPatientName()).toBe('Latifa Al Marri');
  },
);
