import { fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import { getExtension } from '@/base/helpers/fhir';
import { navigationRef } from '@/base/navigation/ref';
import { processValues } from '@/base/store/singletons/processValues';
import { closeDialog } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { CommonAutomationIds } from '@/components/automation/commonIds';
import { profileScreens } from '@/features/person/profile/routes';
import { MemberStrip } from '@/features/person/shared/MemberStrip';
import { permissions } from '@/platform/permissions';
import { setExtension } from '../../../../../gateway/patientRecord';
import { signIn, startApplication } from '../../../../../testing/application';
import { changeSuccessStatus } from '../../../../../testing/changeSuccessStatus';
import { advanceClock } from '../../../../../testing/clock';
import { renderScreens } from '../../../../../testing/renderScreens';
import { addPhoto, press, withinTopDialog, type } from '../../../../../testing/userActions';
import { familyScreens, memberScreens } from '../routes';

const MOBILE = '501000007';
let application: Awaited<ReturnType<typeof startApplication>>;

const toast = () => store.getState().app.CommonUIReducer.dialogData.message;
const user = () => store.getState().userReducer.loggedInUser;
const firstNames = () => user().userProfileList.map(({ resource }) => resource.name![0]!.given![0]);
const routeNames = () => navigationRef.getRootState()!.routes.map(({ name }) => name);
const countSent = (line: RegExp) => application.sent.filter(request => line.test(request)).length;

async function choose(field: RegExp, name: RegExp) {
  await press(field);
  await press(name, 'radio');
  await advanceClock(1000);
}

/** Fills in the form for Layla, whose ID is on the photos. */
async function fillIn() {
  await press('Female', 'radio');
  await choose(/^Relationship/, /^Sister/);
  await choose(/^Nationality/, /Emirat/);
  await addPhoto('Front side', 'emirates-id-front');
  await addPhoto('Back side', 'emirates-id-back');
  await press('OK');
  await type('First name', 'Layla');
  await type('Last name', 'Haddad');
}

const Home = () => null;

async function start() {
  await renderScreens([
    { name: 'TabBar', component: Home },
    ...familyScreens,
    ...memberScreens,
    ...profileScreens,
  ]);
  await signIn(MOBILE);
  application.sent.length = 0;
}

beforeAll(async () => {
  application = await startApplication();
  jest.spyOn(permissions, 'request').mockResolvedValue(['granted']);
});
beforeEach(() => {
  application.gateway.reset();
  store.dispatch(closeDialog());
});

test('a user adds a sister with the photos of her ID, chooses her as the patient, and removes her again', async () => {
  // An account without family members.
  const account = Object.values(application.gateway.state.accounts).find(({ mobile }) =>
    mobile.endsWith(MOBILE),
  )!;
  account.familyIds = [];
  // The account holder's office address and contacts aren't copied to the member.
  const { address, telecom } = application.gateway.state.patients[account.patientId]!;
  address!.push({ use: 'work', text: 'Al Reem Island', city: 'Abu Dhabi' });
  telecom!.push({ system: 'email', value: 'khalid@work.example' });
  await start();
  navigationRef.navigate('FamilyMemberView');
  await screen.findByText('Nobody here yet');
  await press('Add family member');
  await press('Continue');
  expect(await screen.findByText('Please choose a gender')).toBeOnTheScreen();
  await fillIn();

  // Without a network, the input isn't lost.
  application.setOnline(false);
  await press('Continue');
  await waitFor(() => expect(toast()).toBeTruthy());
  application.setOnline(true);
  application.sent.length = 0;
  const button = screen.getByRole('button', { name: 'Continue' });
  application.gateway.simulatedFailures = [{ path: 'Patient', mode: 'late', status: 200, times: 1, ms: 500 }];
  await fireEvent.press(button);
  await fireEvent.press(button);
  await waitFor(() => expect(routeNames()).toEqual(['TabBar', 'FamilyMemberView']));
  expect(toast()).toBe('Your family member is added');
  expect(countSent(/^POST .*patient-service.Patient/)).toBe(1);
  expect(firstNames()).toEqual(['Khalid', 'Layla']);
  const [, sister] = user().userProfileList.map(({ resource }) => resource);
  expect(sister).toMatchObject({ gender: 'female', birthDate: '1990-01-01', address: [{ city: 'Dubai' }] });
  expect(sister!.telecom!.map(({ system }) => system)).toEqual(['phone', 'email']);
  expect(getExtension(sister!.extension, 'relationShip')).toBe('Sister');

  await press('Change');
  await press(/Layla Haddad/, 'radio');
  await waitFor(() => expect(user().selectedUser.userId).toBe(sister!.id));
  await press('Remove');
  await press('Remove', 'button', withinTopDialog());
  await screen.findByText('Nobody here yet');
  expect(user().selectedUser.name).toBe('Khalid Al Marri');
});

test('a relative is added even if the hospital confirms it with another status than usual', async () => {
  await start();
  navigationRef.navigate('AddEditFamilyMember');
  await fillIn();
  const restore = changeSuccessStatus(200);
  await press('Continue');
  await waitFor(() => expect(toast()).toBe('Your family member is added'));
  restore();
  expect(firstNames()).toContain('Layla');
});

test('for a Saudi child without a card, a photo of the family register can be added', async () => {
  await start();
  processValues.countryCode = 'SA';
  navigationRef.navigate('AddEditFamilyMember');
  await press(/^Nationality/);
  await type('Search', 'Saudi');
  await press(/^Saudi/, 'radio');
  expect(await screen.findByText(/^A child without a card\? .*family register/)).toBeOnTheScreen();
  processValues.countryCode = 'AE';
});

test('one of two people in the hospital’s records is linked, and becomes the active patient', async () => {
  const { hospitalProfiles } = application.gateway.state;
  const [hessa, ...others] = hospitalProfiles['+971-501000000']!;
  hospitalProfiles[`+971-${MOBILE}`] = [
    { ...hessa!, gender: 'unknown' as never },
    ...others.map(person => ({ ...person, gender: person.gender.toUpperCase() as never })),
  ];
  await start();
  navigationRef.navigate('FamilyMemberView');
  await press('Add new');
  await press('Proceed');
  expect(await screen.findByText('Please choose a profile')).toBeOnTheScreen();
  expect(screen.getByText(/^Unknown · /)).toBeOnTheScreen();
  expect(screen.getByText(/^Male · /)).toBeOnTheScreen();
  await press(/Hessa/, 'checkbox');
  await press(/Rashid/, 'checkbox');
  await press(/agree to the terms/, 'checkbox');
  await press('Proceed');
  expect(screen.getAllByText('Please choose a relationship')).toHaveLength(2);
  expect(countSent(/associatedProfile/)).toBe(0);
  await press('Back');

  // On a page where the user chooses a patient, one person is linked, with or without a relationship.
  await press('Change');
  await press('Add member');
  await press(/Hessa/, 'radio');
  await press(/Rashid/, 'radio');
  await press('Proceed');
  await advanceClock(500);
  // Nothing is sent without the consent.
  expect(countSent(/associatedProfile/)).toBe(0);
  await press(/agree to the terms/, 'checkbox');
  await press('Proceed');
  await waitFor(() => expect(user().selectedUser.name).toBe('Rashid Al Mazrouei'));
  expect(routeNames()).toEqual(['TabBar', 'FamilyMemberView']);
  expect(firstNames()).toEqual(['Khalid', 'Noura', 'Rashid', 'Latifa', 'Rashid']);
});

test('an account holder with an incomplete profile isn’t shown as verified above the family', async () => {
  setExtension(application.gateway.state.patients[`971${MOBILE}0`]!, 'completeProfile', false);
  await start();
  navigationRef.navigate('FamilyMemberView');
  const holder = within(
    await screen.findByTestId(CommonAutomationIds.FAMILY_MEMBER_AUTOMATION.TOP_CONTAINER),
  );
  expect(holder.getByText('Incomplete profile')).toBeOnTheScreen();
});

test('brothers whose names begin alike have different labels, also for screen readers', async () => {
  const { patients } = application.gateway.state;
  const names = [['Abdul', 'Rahman'], ['Abdul Aziz']];
  names.forEach((given, index) => {
    const text = `${given.join(' ')} Al Marri`;
    patients[`971501000007${index + 2}`]!.name = [{ text, given, family: 'Al Marri' }];
  });
  const List = () => <MemberStrip selectedId={user().primaryUserId} onChoose={() => {}} analyticsData={{}} />;
  await renderScreens([{ name: 'TabBar', component: List }]);
  await signIn(MOBILE);
  for (const name of ['Abdul Rahman', 'Abdul Aziz']) {
    const member = within(screen.getByRole('radio', { name: `${name} Al Marri` }));
    expect(member.getByText(name)).toBeOnTheScreen();
  }
});

test('a member who is added above a list is chosen for this list only', async () => {
  const { hospitalProfiles } = application.gateway.state;
  hospitalProfiles[`+971-${MOBILE}`] = hospitalProfiles['+971-501000000']!.slice(0, 1);
  const onChoose = jest.fn();
  const List = () => <MemberStrip selectedId={user().primaryUserId} onChoose={onChoose} analyticsData={{}} />;
  await renderScreens([{ name: 'TabBar', component: List }, ...memberScreens]);
  await signIn(MOBILE);
  await press('Add member');
  await choose(/relationship|person to you/i, /^(Mother|Father)/);
  await press(/agree to the terms/, 'checkbox');
  await press('Proceed');
  await waitFor(() => expect(onChoose).toHaveBeenCalledWith(user().userProfileList.at(-1)!.resource.id));
  expect(store.getState().app.AppReducer.userData.profileSwitch).toBe(false);
});

test('a member with another mobile number at the hospital is added after the code, and the booking continues', async () => {
  await start();
  const onAdded = jest.fn();
  navigationRef.navigate('AddEditFamilyMember', { refreshWhenAddProfile: onAdded, isFromBookingFlow: true });
  await fillIn();
  await type('Emirates ID number', '784199000000011');
  await press('Add and continue booking');
  await screen.findByText('xx-xxx-6543');
  await waitFor(() => expect(application.gateway.state.outbox[0]!.to).toBe('+971-509876543'));
  await type('One-time code, 6 digits', application.gateway.state.outbox[0]!.code);
  await waitFor(() => expect(routeNames()).toEqual(['TabBar']));
  expect(onAdded.mock.calls).toEqual([
    [
      user().userProfileList,
      expect.objectContaining({ name: [expect.objectContaining({ text: 'Layla Haddad' })] }),
    ],
  ]);
  expect(firstNames()).toEqual(['Khalid', 'Noura', 'Rashid', 'Latifa', 'Layla']);
});

test('an expired ID can be renewed from the member’s page, which then shows no warning', async () => {
  await start();
  const wife = user().userProfileList[1]!;
  navigationRef.navigate('FamilyMemberDetails', { userProfile: wife });
  await screen.findByText('This Emirates ID has expired.');
  await press('Update now');
  await addPhoto('Front side', 'unreadable');
  await addPhoto('Back side', 'emirates-id-back');
  await press('OK');
  await press(/^Expiry date/);
  await press('Done');
  await press('Update');
  await waitFor(() => expect(routeNames()).toEqual(['TabBar', 'FamilyMemberDetails']));
  expect(toast()).toBe('Your Emirates ID is updated');
  await waitFor(() => expect(screen.queryByText('This Emirates ID has expired.')).toBeNull());
});

test('a relative’s new name has to be reviewed, and the page about this addresses the account holder', async () => {
  await start();
  navigationRef.navigate('AddEditFamilyMember', { userProfile: user().userProfileList[2]! });
  await type('First name', 'Rashed');
  await press('Update');
  expect(await screen.findByText('Thank you, Khalid')).toBeOnTheScreen();
});

test('a relative whose relationship and gender aren’t in the lists can be edited, and have an initial as the last name', async () => {
  const grandmother = application.gateway.state.patients[`971${MOBILE}3`]!;
  setExtension(grandmother, 'relationShip', 'Grandmother');
  grandmother.gender = 'other';
  await start();
  navigationRef.navigate('AddEditFamilyMember', { userProfile: { resource: grandmother } });
  await type('Last name', 'K');
  await press('Update');
  expect(await screen.findByText('Thank you, Khalid')).toBeOnTheScreen();
});

test('a change that has failed or was refused can be corrected and sent again', async () => {
  await start();
  const [, , son] = user().userProfileList;
  navigationRef.navigate('AddEditFamilyMember', { userProfile: son! });
  await type('Area', 'Al Barsha');
  for (const status of [500, 400]) {
    application.gateway.simulatedFailures = [{ path: 'Patient', mode: 'fail', status, times: 1, ms: 0 }];
    store.dispatch(closeDialog());
    await press('Update');
    await waitFor(() => expect(toast()).toBeTruthy());
    expect(screen.getByLabelText('Area').props.value).toBe('Al Barsha');
  }
  await press('Update');
  await waitFor(() => expect(routeNames()).toEqual(['TabBar']));
  expect(application.gateway.state.patients[son!.resource.id!]!.address![0]!.text).toBe('Al Barsha');
});

test('after a relative has left the family, none of the relative’s data stays visible, even without a network', async () => {
  await start();
  const [, wife] = user().userProfileList;
  const id = wife!.resource.id!;
  navigationRef.navigate('FamilyMemberDetails', { userProfile: wife! });
  const visibleTexts = [/Noura/, /784-/, /Date of birth/];
  for (const text of visibleTexts) expect((await screen.findAllByText(text)).length).toBeTruthy();

  const account = Object.values(application.gateway.state.accounts).find(({ familyIds }) =>
    familyIds.includes(id),
  );
  account!.familyIds = account!.familyIds.filter(member => member !== id);
  navigationRef.navigate('FamilyMemberView');
  await screen.findByText('Add new');
  navigationRef.goBack();
  await screen.findByText('We couldn’t load this');
  await waitFor(() => expect(firstNames()).toEqual(['Khalid', 'Rashid', 'Latifa']));
  application.setOnline(false);
  await press('Try again');
  await advanceClock(1000);
  for (const text of visibleTexts) expect(screen.queryByText(text)).toBeNull();
  expect(screen.queryByRole('button', { name: 'More options' })).toBeNull();
  application.setOnline(true);
});
