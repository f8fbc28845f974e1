import { act, screen, userEvent } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../../testing/application';
import { press } from '../../../../testing/userActions';
import { renderScreens } from '../../../../testing/renderScreens';
import { navigationRef, openRoute } from '@/base/navigation/ref';
import { bookingScreens } from '@/features/booking/routes';
import { clinicRoutes } from '@/features/doctors/clinics/routes';
import { listingRoutes } from '@/features/doctors/listing/routes';
import { store } from '@/base/store/handle';
import { setNextBookingPatient } from '@/server/session/family';
import { ensureGuestToken } from '@/server/session/guestToken';
import { searchScreens } from '../routes';

const Home = () => null;
const patience = { timeout: 5000 };
const whose = async () => (await screen.findByText(/ Al Marri$/, {}, patience)).props.children;
/** On the doctor's page, which is left then. */
async function chooseNoura() {
  await press('Change');
  await press(/Noura/, 'radio');
  await act(() => navigationRef.goBack());
}
const openDoctor = async (place: number) =>
  userEvent.press((await screen.findAllByRole('button', { name: /^Dr\. / }, patience))[place]!);

test.each([
  ['DoctorListing', { title: 'General Medicine', isFromSpeciality: true }],
  ['ClinicDetails', { id: '101' }],
  ['TeleSearchView', { searchKey: 'general' }],
] as const)(
  'whoever was chosen for one doctor of a list is the patient of the next one: %s',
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
    const begin = () => act(() => openRoute(list, params));
    await begin();
    await openDoctor(0);
    expect(await whose()).toBe('Khalid Al Marri');
    await chooseNoura();
    await openDoctor(1);
    expect(await whose()).toBe('Noura Al Marri');

    // Another search is another wish.
    await act(() => navigationRef.navigate('TabBar', undefined, { pop: true }));
    await begin();
    await openDoctor(1);
    expect(await whose()).toBe('Khalid Al Marri');

    // What is chosen for all new bookings afterwards counts in this list, too.
    await chooseNoura();
    const { userProfileList } = store.getState().userReducer.loggedInUser;
    await act(() =>
      setNextBookingPatient(
        userProfileList.find(({ resource }) => /Latifa/.test(resource.name![0]!.text!))!.resource,
      ),
    );
    await openDoctor(0);
    expect(await whose()).toBe('Latifa Al Marri');
  },
);
