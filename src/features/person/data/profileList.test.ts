import { waitFor } from '@testing-library/react-native';
import { AsyncStorageKey, saveValueToAsyncStorage } from '@/base/helpers/deviceStorage';
import { withExtension } from '@/base/helpers/fhir';
import { store } from '@/base/store/store';
import { setAccessToken } from '@/server/network/account';
import { sendRequest } from '@/server/network/sendRequest';
import { setExtension } from '../../../../gateway/patientRecord';
import { openSession, signIn, startApplication } from '../../../../testing/application';
import { openRoutes } from '../../../../testing/routes';
import { switchPatient } from './family';
import { storeEditedProfile, phoneOf, refreshProfiles, updateAccountAfterRegistration } from './profileList';
import { addFamilyMember, deleteProfile, editProfile, familyMember, getPatientProfile } from './profiles';

const user = () => store.getState().userReducer.loggedInUser;
const names = () => user().userProfileList.map(({ resource }) => resource.name![0]!.text);

const household = ['Mariam Al Mazrouei', 'Saif Al Mazrouei'];

let gateway: Awaited<ReturnType<typeof startApplication>>['gateway'];
beforeAll(async () => {
  ({ gateway } = await startApplication());
  await openRoutes('TabBar');
  await signIn('501000000');
});

test('whether the user may invite friends is read at the sign-in', () =>
  expect(store.getState().velmocore.referralEligibility?.data).toEqual({ referralEligibility: true }));

test('a relative whom a hospital has on record can be added to the family and removed again', async () => {
  const { body: relatives = [] } = await sendRequest(familyMember, { mobile: phoneOf(user()) });
  expect(relatives.map(({ firstName }) => firstName)).toEqual(['Hessa', 'Rashid']);
  const selectedRelatives = relatives
    .slice(0, 1)
    .map(person => ({ ...person, isSelectedProfile: true, relationship: 'Daughter' }));
  const linked = await sendRequest(addFamilyMember, {
    params: { id: user().userId, body: selectedRelatives },
  });

  await refreshProfiles();
  expect(names()).toEqual([...household, 'Hessa Al Mazrouei']);

  await sendRequest(deleteProfile, { params: { id: linked.body![0]!.id } });
  expect(store.getState().velmocore.deleteProfile?.data).toEqual({});
  await refreshProfiles();
  expect(names()).toEqual(household);
});

test('the account stays with its holder after a child’s profile, whose record names no holder, was completed', async () => {
  const { userId, userProfileList } = user();
  const child = userProfileList.at(-1)!.resource;
  await updateAccountAfterRegistration({ ...child, extension: [] });
  expect(user()).toMatchObject({ userId, primaryUserId: userId });
});

test('an edited profile replaces the old one and changes the greeting, and the others stay', async () => {
  const { userId } = user();
  const { status: _, ...patient } = await sendRequest(getPatientProfile, { params: { userId } });
  const extension = withExtension(patient.extension, 'visaStatus', 'Tourist');
  const answer = await sendRequest(editProfile, { params: { ...patient, extension } });
  storeEditedProfile({ ...answer, name: [{ text: 'Maryam Al Mazrouei' }] });
  expect(user()).toMatchObject({
    name: 'Maryam Al Mazrouei',
    selectedUser: { userId, name: 'Maryam Al Mazrouei' },
  });
  const [own, son] = user().userProfileList;
  expect(own!.resource.extension).toContainEqual({ url: 'visaStatus', valueString: 'Tourist' });
  expect(son!.resource.name![0]!.text).toBe('Saif Al Mazrouei');
});

test('changes on another phone: a removed child is no longer the active patient, and the care programme appears', async () => {
  const [holder, son] = user().userProfileList.map(({ resource }) => resource);
  switchPatient(son!);
  await refreshProfiles();
  expect(user()).toMatchObject({ selectedUser: { userId: son!.id }, isCDPMember: false });

  const { accounts, patients } = gateway.state;
  Object.values(accounts).find(({ patientId }) => patientId === holder!.id)!.familyIds = [];
  setExtension(patients[holder!.id!]!, 'isCDP', true);
  await refreshProfiles();
  expect(user()).toMatchObject({ selectedUser: { userId: holder!.id }, isCDPMember: true });
  expect(user().bookingForUser).toBeUndefined();
});

test('a mobile number that the call centre has changed reaches the account and its push registration once', async () => {
  await saveValueToAsyncStorage(AsyncStorageKey.pushNotificationToken, 'push-1');
  const { accounts } = gateway.state;
  const account = Object.values(accounts).find(({ patientId }) => patientId === user().userId)!;
  const formerUser = user();
  const registeredNumbers: string[] = [];
  const handleRequest = gateway.fetch;
  jest.spyOn(gateway, 'fetch').mockImplementation(async request => {
    if (request.url.includes('push-tokens'))
      registeredNumbers.push((await request.clone().json()).mobileNumber);
    return handleRequest(request);
  });

  // Another browser window has just signed in to another account.
  const ownTokens = store.getState().velmocore.getAccessToken!.data!;
  await openSession('501000007');
  await expect(refreshProfiles()).rejects.toMatchObject({ errorCode: 403 });
  expect(user()).toEqual(formerUser);
  store.dispatch(setAccessToken(ownTokens));

  account.mobile = '+966-551234567';
  jest.setSystemTime(Date.now() + 60 * 60_000);
  await refreshProfiles();
  await refreshProfiles();
  expect(user()).toEqual({
    ...formerUser,
    mobileNumber: '+966-551234567',
    countryCode: '+966',
    phoneNumber: '551234567',
  });
  await waitFor(() => expect(registeredNumbers).toEqual(['+966-551234567']));
});

test.each([
  ['+971-501234567', '+971', '%2B971-501234567'],
  ['501234567', '+971', '%2B971-501234567'],
])('%s with %s is looked up as %s', (mobileNumber, countryCode, phone) =>
  expect(phoneOf({ mobileNumber, countryCode })).toBe(phone),
);
