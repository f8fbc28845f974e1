import { screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/store';
import { memberScreens } from '@/features/person/family/routes';
import { profileScreens } from '@/features/person/profile/routes';
import { setOpenBookingsReader } from '@/features/person/shared/openBookings';
import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { press } from '../../../../testing/userActions';
import { readOpenBookings } from './readOpenBookings';

const Home = () => null;
let application: Awaited<ReturnType<typeof startApplication>>;

const getFamily = () => store.getState().userReducer.loggedInUser.userProfileList;
const explanation = /What is booked or paid stays so, but afterwards you can’t see or cancel it here/;

beforeEach(async () => {
  application = await startApplication();
  setOpenBookingsReader(readOpenBookings);
  await renderScreens([{ name: 'TabBar', component: Home }, ...memberScreens, ...profileScreens]);
  await signIn('501000007');
});

async function openRemoveDialog(firstName: string) {
  const userProfile = getFamily().find(({ resource }) => resource.name![0]!.given![0] === firstName)!;
  navigationRef.navigate('FamilyMemberDetails', { userProfile });
  await press('More options');
  await press('Remove');
}

test('an account holder who removes a relative first sees what is still booked for them', async () => {
  await openRemoveDialog('Latifa');
  await screen.findByText('Remove Latifa Al Marri?');
  const message = screen.getByText(explanation);
  expect(message).toHaveTextContent(
    /^Still booked: Physiotherapy for children, \w+ \d+ \w+, morning\. ?What/,
  );
  expect(getFamily()).toHaveLength(4);
  await press('Remove');
  await waitFor(() => expect(getFamily()).toHaveLength(3));
});

test('for two relatives with the same name, the question also contains the relationship', async () => {
  const { patients } = application.gateway.state;
  const findPatient = (firstName: string) =>
    Object.values(patients).find(({ name }) => name![0]!.text === `${firstName} Al Marri`)!;
  findPatient('Noura').name = findPatient('Latifa').name;
  await signIn('501000007');
  await openRemoveDialog('Latifa');
  expect(await screen.findByText('Remove Latifa Al Marri (Wife)?')).toBeOnTheScreen();
});

test('the question also appears if the server doesn’t answer', async () => {
  application.gateway.simulatedFailures = [
    { path: 'home-cards', mode: 'late', status: 200, times: 9, ms: 60_000 },
  ];
  await openRemoveDialog('Latifa');
  await advanceClock(6000);
  expect(screen.getByText(explanation)).toHaveTextContent(/^What is booked/);
});

test('a user who deletes the account first sees everything that is booked for the family', async () => {
  navigationRef.navigate('ProfileDetails');
  await press('Delete my account');
  const message = await screen.findByText(explanation);
  for (const booking of [/Physiotherapy for children/, /Dana Qasem/, /Pharmacy order/])
    expect(message).toHaveTextContent(booking);
  await press('Not yet');
  expect(getFamily()).toHaveLength(4);
});
