import { screen, waitFor } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { press } from '../../../../testing/person';
import { drawScreens } from '../../../../testing/screens';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { memberScreens } from '@/features/person/family/routes';
import { profileScreens } from '@/features/person/profile/routes';
import { setStillBookedReader } from '@/features/person/shared/stillBooked';
import { readStillBooked } from './readStillBooked';

const Home = () => null;
let application: Awaited<ReturnType<typeof startApplication>>;

const family = () => store.getState().userReducer.loggedInUser.userProfileList;
const stays = /What is booked or paid stays so, but afterwards you can’t see or cancel it here/;

beforeEach(async () => {
  application = await startApplication();
  setStillBookedReader(readStillBooked);
  await drawScreens([{ name: 'TabBar', component: Home }, ...memberScreens, ...profileScreens]);
  await signIn('501000007');
});

async function askToRemove(first: string) {
  const userProfile = family().find(({ resource }) => resource.name![0]!.given![0] === first)!;
  navigationRef.navigate('FamilyMemberDetails', { userProfile });
  await press('More options');
  await press('Remove');
}

test('a relative is removed only once the account holder has read what stays booked for them', async () => {
  await askToRemove('Latifa');
  await screen.findByText('Remove Latifa Al Marri?');
  const told = screen.getByText(stays);
  expect(told).toHaveTextContent(/^Still booked: Physiotherapy for children, \w+ \d+ \w+, morning\. ?What/);
  expect(family()).toHaveLength(4);
  await press('Remove');
  await waitFor(() => expect(family()).toHaveLength(3));
});

test('of two relatives with one name it is clear which one goes', async () => {
  const { patients } = application.gateway.state;
  const named = (first: string) =>
    Object.values(patients).find(({ name }) => name![0]!.text === `${first} Al Marri`)!;
  named('Noura').name = named('Latifa').name;
  await signIn('501000007');
  await askToRemove('Latifa');
  expect(await screen.findByText('Remove Latifa Al Marri (Wife)?')).toBeOnTheScreen();
});

test('without an answer the question comes all the same', async () => {
  application.gateway.troubles = [{ path: 'home-cards', mode: 'late', status: 200, times: 9, ms: 60_000 }];
  await askToRemove('Latifa');
  await advanceClock(6000);
  expect(screen.getByText(stays)).toHaveTextContent(/^What is booked/);
});

test('before the account goes, all that the family waits for is named', async () => {
  navigationRef.navigate('ProfileDetails');
  await press('Delete my account');
  const told = await screen.findByText(stays);
  for (const booked of [/Physiotherapy for children/, /Dana Qasem/, /Pharmacy order/])
    expect(told).toHaveTextContent(booked);
  await press('Not yet');
  expect(family()).toHaveLength(4);
});
