/*
 * Drives the profile form as a user would, against a simulated gateway that holds the accounts and
 * the hospital's patients. One application serves all tests; before each test the gateway is
 * reset, the account gets a new patient record, and the signed-in user opens the form. Several
 * tests go back, change the record, the account or the next answers, and open the form again.
 * Results are read from the screen, the current route, the dialog message in the store and the
 * saved record. Tests that set `processValues.countryCode` to SA set it back to AE at their end,
 * because the value is shared.
 */
import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { getExtension, toExtension } from '@/base/helpers/fhir';
import { navigationRef } from '@/base/navigation/ref';
import { changeLoggedInUser } from '@/base/store/changeUser';
import { processValues } from '@/base/store/singletons/processValues';
import { closeDialog } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { permissions } from '@/platform/permissions';
import {
  getIdentityDocument,
  patientRecord,
  setDocument,
  setExtension,
} from '../../../../../gateway/patientRecord';
import { startApplication, signIn } from '../../../../../testing/application';
import { advanceClock } from '../../../../../testing/clock';
import { renderScreens } from '../../../../../testing/renderScreens';
import { addPhoto, press, type, withinTopDialog } from '../../../../../testing/userActions';
import { profileScreens } from '../routes';

const MOBILE = '501000000';
let application: Awaited<ReturnType<typeof startApplication>>;

const toast = () => store.getState().app.CommonUIReducer.dialogData.message;
const currentRoute = () => navigationRef.getCurrentRoute()!.name;
const value = (label: string) => screen.getByLabelText(label).props.value;

/**
 * The account and the patient are looked up at each call, because the reset and the setup put
 * other objects into the gateway's state.
 */
const account = () =>
  Object.values(application.gateway.state.accounts).find(({ mobile }) => mobile.endsWith(MOBILE))!;
const patient = () => application.gateway.state.patients[account().patientId]!;

/**
 * Opens the list of a field and picks an entry. The extra second lets timed work after the choice
 * finish before the next step.
 */
async function choose(field: RegExp, name: RegExp) {
  await press(field);
  await press(name, 'radio');
  await advanceClock(1000);
}

/**
 * Fills in what a new user lacks. The front side is read first, and its number has to arrive
 * before the next photo. The emirate comes before the city, because the cities are loaded for the
 * chosen emirate, and the area comes last, because choosing another city clears it.
 */
async function fillIn() {
  await addPhoto('Front side', 'emirates-id-front');
  await waitFor(() => expect(value('Emirates ID number')).toBe('784-1990-1234567-1'));
  await addPhoto('Back side', 'emirates-id-back');
  await press('OK');
  await choose(/^Emirate/, /Dubai/);
  await choose(/^City/, /Dubai/);
  await type('Area', 'Jumeirah');
}

/**
 * An empty page under the route `TabBar`, where the form leads after a successful save.
 */
const Home = () => null;

/** A user who has just registered. */
const newUser = {
  first: 'Layla',
  last: 'Haddad',
  gender: 'female',
  born: '1991-05-05',
  nationality: 'AE',
} as const;

beforeAll(async () => {
  application = await startApplication();
  // The answer is fixed, so adding a photo doesn't depend on a permission prompt of the platform.
  jest.spyOn(permissions, 'request').mockResolvedValue(['granted']);
});
// The order matters: the reset comes before the account is looked up, and the record is replaced
// before the sign-in, so that the app starts with this patient.
beforeEach(async () => {
  application.gateway.reset();
  const id = account().patientId;
  application.gateway.state.patients[id] = patientRecord(id, newUser, `+971-${MOBILE}`, account().email);
  await renderScreens([{ name: 'TabBar', component: Home }, ...profileScreens]);
  await signIn(MOBILE);
  navigationRef.navigate('CompleteProfile');
  await screen.findByText('ID document');
});

test('photos fill in the form without replacing typed values, and all of it is saved', async () => {
  await press('Submit');
  expect(await screen.findByText('Please add photos of both sides')).toBeOnTheScreen();
  await fillIn();
  // The record says 1991-05-05, so this date was read from the photo. It replaces a value from the
  // record, unlike one that the user typed.
  expect(screen.getByRole('button', { name: 'Date of birth, 01/01/1990' })).toBeOnTheScreen();

  // The corrected number stays when the second photo is read.
  await type('Emirates ID number', '784199076543219');
  // The second of these buttons belongs to the back side.
  await userEvent.press(screen.getAllByRole('button', { name: /^Remove the picture/ })[1]!);
  // The picture of the front contains 784-1990-1234567-1. If a reading replaced typed values, that
  // number would be back in the field below.
  await addPhoto('Back side', 'emirates-id-front');
  await press('OK');
  // The 15 typed digits are shown in groups of 3, 4, 7 and 1.
  expect(value('Emirates ID number')).toBe('784-1990-7654321-9');

  await addPhoto('Change your picture', 'passport');
  // The first attempt fails without a connection. The second one sends the same input without
  // filling in anything again, so the form has to survive the failure.
  application.setOnline(false);
  await press('Submit');
  await waitFor(() => expect(toast()).toBeTruthy());
  application.setOnline(true);
  await press('Submit');
  await waitFor(() => expect(currentRoute()).toBe('TabBar'));
  expect(patient()).toMatchObject({
    birthDate: '1990-01-01',
    address: [{ text: 'Jumeirah', city: 'Dubai', country: 'United Arab Emirates' }],
  });
  const card = getExtension(getExtension(patient().extension, 'documentList'), 'emiratesId');
  // The expiry date was never typed: it comes from the photo, while the number is the corrected
  // one.
  expect(getExtension(card, 'id')).toEqual({ value: '784-1990-7654321-9', period: { end: '2031-06-30' } });
  expect(getExtension(card, 'backSide')!.data).toBeTruthy();
  // The record holds only an address for the portrait, so the picture is loaded from there; its
  // size shows that real content was stored.
  const portrait = await fetch(patient().photo![0]!.url!);
  expect((await portrait.arrayBuffer()).byteLength).toBeGreaterThan(1000);
  // Old initials would be shown in place of the new ones.
  expect(getExtension(patient().extension, 'nameInitials')).toBeFalsy();
  // The profile in the store has to be updated as well, since the form is filled from it when it
  // opens again.
  const [own] = store.getState().userReducer.loggedInUser.userProfileList;
  expect(getExtension(own!.resource.extension, 'completeProfile')).toBe(true);
  // The form shows this address the next time.
  expect(own!.resource.address?.[0]).toMatchObject({ text: 'Jumeirah', city: 'Dubai', state: 'Dubai' });
});

test('a user without an Emirates ID is told about the passport, and a press on the selected type changes nothing', async () => {
  const hint = 'No valid Emirates ID yet? Choose “Visitor” and add the passport.';
  expect(screen.getByText(hint)).toBeOnTheScreen();
  // This type is already selected. Going back then reaches the home without a question about
  // unsaved input, so the press didn't count as a change.
  await press('Resident', 'radio');
  navigationRef.goBack();
  await waitFor(() => expect(currentRoute()).toBe('TabBar'));

  navigationRef.navigate('CompleteProfile');
  await press('Visitor', 'radio');
  expect(screen.queryByText(hint)).toBeNull();
  await press('Resident', 'radio');
  // Nothing can be read from this picture, yet the hint disappears: adding a photo is enough.
  await addPhoto('Front side', 'unreadable');
  expect(screen.queryByText(hint)).toBeNull();
});

// `useProfileLists` suggests a country only if exactly one has the calling code of the account.
// For +965 that is Kuwait; for +44 there are several matches, so the field stays empty.
test.each([
  ['+965', /^Country, Kuwait/],
  // Guernsey and others have the same calling code as the United Kingdom.
  ['+44', /^Country$/],
])(
  'the country of a number with %s is only suggested if there is no other one',
  async (countryCode, field) => {
    navigationRef.goBack();
    changeLoggedInUser(account().patientId, { countryCode });
    navigationRef.navigate('CompleteProfile');
    expect(await screen.findByRole('button', { name: field })).toBeOnTheScreen();
    // An empty field could also mean that the countries are still loading. The second check, a
    // second later, rules that out.
    await advanceClock(1000);
    expect(screen.getByRole('button', { name: field })).toBeOnTheScreen();
  },
);

test('a user chooses a city although the countries weren’t loaded at first', async () => {
  navigationRef.goBack();
  // Only one request fails, so the next attempt to load the countries succeeds.
  application.gateway.simulatedFailures.push({
    path: 'v1/countries',
    mode: 'fail',
    status: 500,
    times: 1,
    ms: 0,
  });
  navigationRef.navigate('CompleteProfile');
  await advanceClock(1000);
  // With neither a country id nor the countries, the city field is backed by the query for the
  // countries. Opening it loads them again; +971 then gives the country, and with its id the
  // cities can be loaded.
  await choose(/^City/, /Dubai/);
  expect(screen.getByRole('button', { name: 'City, Dubai' })).toBeOnTheScreen();
});

test('a user without a country has to choose one before the city, even if the countries are still loading', async () => {
  navigationRef.goBack();
  // Several countries share +44, so none is suggested even after the list has arrived.
  changeLoggedInUser(account().patientId, { countryCode: '+44' });
  application.gateway.simulatedFailures.push({
    path: 'v1/countries',
    mode: 'late',
    status: 200,
    times: 1,
    ms: 2000,
  });
  navigationRef.navigate('CompleteProfile');
  await advanceClock(1000);
  // At 1000 ms of the 2000 ms delay the countries are still missing, so this press meets a list
  // that is loading, not one that failed.
  await press(/^City/);
  await advanceClock(2000);
  expect(screen.queryByText('We couldn’t load this')).toBeNull();
  // Now the countries are there but none is chosen. The cities can't be requested without a
  // country id, so the user is asked for the country instead.
  await press(/^City/);
  expect(toast()).toBe('Please choose a country');
});

// No emirate is chosen here, so the cities aren't limited to one emirate and both can be picked in
// turn.
test('choosing another city clears the area', async () => {
  await choose(/^City/, /Dubai/);
  await type('Area', 'Jumeirah');
  await choose(/^City/, /Abu Dhabi/);
  expect(value('Area')).toBe('');
});

test('an ID whose profile is under review is refused with the reason', async () => {
  await fillIn();
  await type('Emirates ID number', '784199000000021');
  await press('Submit');
  await waitFor(() => expect(toast()).toMatch(/still checking this ID/));
  // A refusal leaves the input in the form, so the user can correct the number alone.
  expect(value('Area')).toBe('Jumeirah');
});

test('a patient with another mobile number at the hospital confirms it by a code, and the profile is saved', async () => {
  await fillIn();
  await type('Emirates ID number', '784199000000011');
  await press('Submit');
  // Only the last four digits of the hospital's number, +971-509876543, are shown.
  expect(await screen.findByText('xx-xxx-6543')).toBeOnTheScreen();
  expect(screen.getByText(/sent to the mobile number in the hospital’s records$/)).toBeOnTheScreen();
  // Opening and closing the support dialog must not disturb the code screen, on which the code is
  // entered afterwards.
  await press('I can’t use this number');
  expect(await screen.findByRole('button', { name: 'Call us' })).toBeOnTheScreen();
  await press('Close', 'button', withinTopDialog());
  // The code goes to the number in the hospital's records, not to the one of the account.
  await waitFor(() => expect(application.gateway.state.outbox[0]!.to).toBe('+971-509876543'));
  await type('One-time code, 6 digits', application.gateway.state.outbox[0]!.code!);
  await waitFor(() => expect(currentRoute()).toBe('TabBar'));
  expect(toast()).toBe('Your profile is complete');
  // The confirmed number is added to the patient as another contact, so the account keeps its own
  // mobile number.
  expect(patient().telecom).toContainEqual({ system: 'other', value: '+971-509876543' });
  expect(getExtension(patient().extension, 'completeProfile')).toBe(true);
});

test('a user who also changes the e-mail address confirms the hospital’s number first, then the account’s number', async () => {
  // Waits for the recipient before reading the code: until the second message is sent, the first
  // entry of the outbox is still the code for the other number.
  const enterCodeTo = async (number: string) => {
    await waitFor(() => expect(application.gateway.state.outbox[0]!.to).toBe(number));
    await type('One-time code, 6 digits', application.gateway.state.outbox[0]!.code!);
  };
  await fillIn();
  await type('E-mail address', 'new@example.com');
  await type('Emirates ID number', '784199000000011');
  await press('Submit');
  await screen.findByText('xx-xxx-6543');
  await enterCodeTo('+971-509876543');
  await screen.findByText(`xx-xxx-${MOBILE.slice(-4)}`);
  expect(screen.getByText(/sent to this number$/)).toBeOnTheScreen();
  await enterCodeTo(`+971-${MOBILE}`);
  await waitFor(() => expect(currentRoute()).toBe('TabBar'));
  expect(account().email).toBe('new@example.com');
  // Two numbers were confirmed, but only the hospital's is stored as `other`, and only once.
  expect(patient().telecom!.filter(({ system }) => system === 'other')).toEqual([
    { system: 'other', value: '+971-509876543' },
  ]);
});

test('if the hospital doesn’t name the other number, the user is offered support instead of a code', async () => {
  const { patients } = application.gateway.state;
  const hospitalRecord = Object.values(patients).find(
    ({ telecom }) => telecom?.[0]?.value === '+971-509876543',
  )!;
  // Without contact details the hospital can't say where a code should go.
  hospitalRecord.telecom = [];
  // Empties the log of requests, so that the check for `sendOTP` covers only this submission.
  application.sent.length = 0;
  await fillIn();
  await type('Emirates ID number', '784199000000011');
  await press('Submit');
  expect(await screen.findByText(/knows you by another mobile number/)).toBeOnTheScreen();
  expect(application.sent.filter(line => line.includes('sendOTP'))).toEqual([]);
  await press('Contact us');
  expect(await screen.findByRole('button', { name: 'Call us' })).toBeOnTheScreen();
});

test('with the ID of another account, the user first reads that the date of birth differs, then whose account has the ID', async () => {
  await fillIn();
  await type('Emirates ID number', '784198510000020');
  await press('Submit');
  await screen.findByText('Please check the date of birth');
  await press('Close');
  await advanceClock(1000);
  // The reason stays on the form after the dialog is closed.
  expect(screen.getByText('The hospital has another date of birth for this ID.')).toBeOnTheScreen();

  const owner = Object.values(application.gateway.state.accounts).find(({ mobile }) =>
    mobile.endsWith('02'),
  )!;
  // The photo gave the form the date 1990-01-01. With the same date in the owner's record the
  // first check passes, and the next refusal, about the existing account, is reached.
  application.gateway.state.patients[owner.patientId]!.birthDate = '1990-01-01';
  await press('Submit');
  await screen.findByText('This ID has an account');
  expect(screen.getByText(/the mobile number .*xx-xxx-0002/)).toBeOnTheScreen();
  expect(value('Area')).toBe('Jumeirah');
});

// The profile is completed first, so that the edited one has the ID 784-1990-1234567-1 on record
// to compare with.
test('in an edited profile, another ID needs support, another name needs a review, and a failed change can be corrected', async () => {
  await fillIn();
  await press('Submit');
  await waitFor(() => expect(currentRoute()).toBe('TabBar'));

  navigationRef.navigate('CompleteProfile', { isEdit: true });
  await screen.findByText('Edit profile');
  await type('Emirates ID number', '784199000000035');
  await press('Update');
  await screen.findByText('This is another ID');
  await press('Close');
  await advanceClock(1000);

  // This is the number on record again, so the refusal for another ID no longer applies and the
  // update gets as far as the simulated failure.
  await type('Emirates ID number', '784199012345671');
  application.gateway.simulatedFailures = [{ path: 'Patient', mode: 'fail', status: 400, times: 1, ms: 0 }];
  // Clears the earlier message, so that the one awaited below comes from the failed update.
  store.dispatch(closeDialog());
  await press('Update');
  await waitFor(() => expect(toast()).toBeTruthy());
  await advanceClock(1000);

  // The form is still there, to be corrected.
  await type('First name', 'Leila');
  await press('Update');
  await waitFor(() => expect(currentRoute()).toBe('ProfileStatus'));
  // The greeting still has the recorded name, because “Leila” is waiting for the review.
  expect(await screen.findByText('Thank you, Layla')).toBeOnTheScreen();
  expect(screen.getByText(/We are checking your changes/)).toBeOnTheScreen();
});

describe('with an expired or incomplete ID on record', () => {
  const end = '2020-06-30';
  // The address is complete, so the document is the only part of the profile that could stop an
  // update.
  const resident = { ...newUser, city: 'Dubai', area: 'Jumeirah', country: 'United Arab Emirates' };
  const edit = async (params = {}) => {
    navigationRef.navigate('CompleteProfile', { isEdit: true, ...params });
    return screen.findByText('Edit profile');
  };
  const recordedId = () => getExtension(getIdentityDocument(patient())!.extension, 'id');

  // Runs after the outer setup, which has already opened the form with a record without an
  // address. The form is closed before the record is replaced, and each test opens it again with
  // its own parameters.
  beforeEach(async () => {
    navigationRef.goBack();
    await advanceClock(500);
    const id = account().patientId;
    application.gateway.state.patients[id] = patientRecord(id, resident, `+971-${MOBILE}`, account().email);
    setDocument(patient(), 'emiratesId', '784-1990-1234567-1', end);
  });

  test('the area can be changed, and the ID is required as soon as a part of the ID changes', async () => {
    await edit();
    await type('Area', 'Al Barsha');
    await press('Update');
    await waitFor(() => expect(currentRoute()).toBe('TabBar'));
    expect(patient().address).toMatchObject([{ text: 'Al Barsha' }]);
    // The ID expired in 2020 but was left alone, so the update neither asks for it nor alters it.
    expect(recordedId()).toEqual({ value: '784-1990-1234567-1', period: { end } });

    await edit();
    // One new photo turns the untouched ID into a changed one, which then needs its front side
    // too.
    await addPhoto('Back side', 'emirates-id-back');
    await press('Update');
    expect(await screen.findByText('Please add a photo of the front side')).toBeOnTheScreen();
  });

  // The missing name and e-mail address aren't demanded for a change of the area, and the saved
  // record keeps them as they were.
  test('the area can be changed if the record has neither a last name nor an e-mail address', async () => {
    const name = [{ text: 'Layla', given: ['Layla'] }];
    Object.assign(patient(), { name, telecom: [] });
    await edit();
    await type('Area', 'Al Barsha');
    await press('Update');
    await waitFor(() => expect(currentRoute()).toBe('TabBar'));
    expect(patient()).toMatchObject({ name, telecom: [], address: [{ text: 'Al Barsha' }] });
  });

  test('the address can be changed if the record lacks the expiry date, and has a short name of the country', async () => {
    const id = { value: '784-1990-1234567-1' };
    setExtension(patient(), 'documentList', [toExtension('emiratesId', [toExtension('id', id)])]);
    // The list of countries also contains short names. “UAE” is found there and gives the country
    // id, without which neither the emirates nor the cities could be loaded.
    patient().address![0]!.country = 'UAE';
    await edit();
    // The comma matches only a field that already shows a value, such as “Emirate, Dubai”.
    await choose(/^Emirate,/, /Abu Dhabi/);
    await choose(/^City/, /Al Ain/);
    await type('Area', 'Al Jimi');
    await press('Update');
    await waitFor(() => expect(currentRoute()).toBe('TabBar'));
    expect(patient().address).toMatchObject([{ text: 'Al Jimi', city: 'Al Ain' }]);
    expect(recordedId()).toEqual(id);
  });

  // The columns are the app's country, the visa status, the kind of document on record and the
  // expected message. The kind decides which photos are missing: two sides of an Emirates ID, or
  // one picture of a passport or Iqama.
  test.each([
    ['AE', 'Residence', 'emiratesId', 'Please add photos of both sides'],
    ['AE', 'Tourist', 'passport', 'Please add a photo of the passport'],
    ['SA', 'iqamaId', 'iqamaId', 'Please add a photo of the ID'],
  ] as const)(
    'a user who renews a document has to add new photos: %s, %s',
    async (country, visaStatus, kind, missing) => {
      processValues.countryCode = country;
      // The old photo doesn't count as the new one.
      const photo = country === 'SA' ? [toExtension('frontSide', { url: 'https://files/iqama.jpeg' })] : [];
      const id = toExtension('id', { value: '2000000003', period: { end } });
      const document = toExtension(kind, [id, ...photo]);
      setExtension(patient(), 'documentList', [document]);
      setExtension(patient(), 'visaStatus', visaStatus);
      // The renewal begins on the details page, whose button opens the form; an update without a
      // new photo must then stay there.
      navigationRef.navigate('ProfileDetails');
      await press('Update now');
      await press('Update');
      expect(await screen.findByText(missing)).toBeOnTheScreen();
      expect(currentRoute()).toBe('CompleteProfile');
      processValues.countryCode = 'AE';
    },
  );

  test('in Saudi Arabia no other photo is required while the hospital checks the new one', async () => {
    processValues.countryCode = 'SA';
    setDocument(patient(), 'iqamaId', '2000000003', end);
    // Marks the document as being checked. The form is opened for a renewal, which would otherwise
    // require a new photo, but here the area alone can be saved.
    setExtension(patient(), 'updateDocuments', true);
    await edit({ isEmirateExpired: true });
    await press('OK');
    await type('Area', 'Al Barsha');
    await press('Update');
    await waitFor(() => expect(currentRoute()).toBe('TabBar'));
    processValues.countryCode = 'AE';
  });

  test('a passport can be renewed with another number', async () => {
    const passport = toExtension('passport', [toExtension('id', { value: 'A1234567', period: { end } })]);
    setExtension(patient(), 'documentList', [passport]);
    setExtension(patient(), 'visaStatus', 'Tourist');
    await edit({ isEmirateExpired: true });
    // Nothing is read from this picture, so the number and the expiry date have to be entered by
    // hand.
    await addPhoto('Upload photo', 'unreadable');
    await press('OK');
    await type('Passport number', 'B7654321');
    await press(/^Expiry date/);
    // Accepts the date that the picker proposes, which is enough to replace the expired one.
    await press('Done');
    await press('Update');
    await waitFor(() => expect(currentRoute()).toBe('TabBar'));
    expect(recordedId()!.value).toBe('B7654321');
    expect(toast()).toBe('Your details are saved');
  });
});

test('in Saudi Arabia the ID number on record can’t be changed, but a missing one can be added', async () => {
  processValues.countryCode = 'SA';
  // Goes back before opening the form, so that it starts from the record as it is now and not as
  // it was at the last opening.
  const edit = async () => {
    navigationRef.goBack();
    await waitFor(() => expect(currentRoute()).toBe('TabBar'));
    navigationRef.navigate('CompleteProfile', { isEdit: true });
    return screen.findByLabelText('Iqama number');
  };
  expect(await edit()).toBeEnabled();
  // The same field is enabled while the record has no ID, and disabled as soon as it has one.
  setDocument(patient(), 'iqamaId', '2000000003');
  expect(await edit()).toBeDisabled();
  // The number is removed with its photo.
  await addPhoto('Upload photo', 'unreadable');
  await press('OK');
  await press(/^Remove the picture/);
  expect(screen.getByLabelText('Iqama number')).toBeEnabled();
  processValues.countryCode = 'AE';
});

test('a verified patient without a document can change the profile, until a part of a document is entered', async () => {
  processValues.countryCode = 'SA';
  navigationRef.goBack();
  await waitFor(() => expect(currentRoute()).toBe('TabBar'));
  const verified = {
    ...newUser,
    nationality: 'EG',
    city: 'Riyadh',
    area: 'Al Olaya',
    country: 'Saudi Arabia',
  };
  const id = account().patientId;
  application.gateway.state.patients[id] = patientRecord(id, verified, `+971-${MOBILE}`, account().email);
  const edit = async (label: string, text: string) => {
    navigationRef.navigate('CompleteProfile', { isEdit: true });
    await type(label, text);
    await press('Update');
  };
  await edit('Area', 'Al Malaz');
  await waitFor(() => expect(currentRoute()).toBe('TabBar'));
  expect(patient().address).toMatchObject([{ text: 'Al Malaz', city: 'Riyadh' }]);
  // Saving the area doesn't create an empty document in the record.
  expect(getExtension(patient().extension, 'documentList')).toBeUndefined();

  await edit('Iqama number', '2000000003');
  expect(await screen.findByText('Please add a photo of the ID')).toBeOnTheScreen();
  // Without the number no part of a document is left, so the requirement and its message disappear
  // at once, before another press on “Update”.
  await type('Iqama number', '');
  expect(screen.queryByText('Please add a photo of the ID')).toBeNull();
  processValues.countryCode = 'AE';
});

// A city is kept only if it is among the cities of the chosen emirate. Dubai is in the list for
// the emirate Dubai, so city and area stay; it isn't in the list for Sharjah, so both are cleared.
test.each([
  ['Dubai', 'Dubai', 'Nad Al Sheba'],
  ['Sharjah', '', ''],
])(
  'adding %s to an address in the city of Dubai leaves the city "%s" and the area "%s"',
  async (emirate, city, area) => {
    navigationRef.goBack();
    await waitFor(() => expect(currentRoute()).toBe('TabBar'));
    // The address has a city but no emirate, so choosing the emirate is what puts the city to the
    // test.
    patient().address = [{ text: 'Nad Al Sheba', city: 'Dubai', country: 'United Arab Emirates' }];
    navigationRef.navigate('CompleteProfile');
    await choose(/^Emirate/, new RegExp(emirate));
    expect(screen.getByRole('button', { name: city ? `City, ${city}` : 'City' })).toBeOnTheScreen();
    expect(value('Area')).toBe(area);
  },
);

test('in Saudi Arabia the type of ID follows the nationality, and a type that doesn’t match shows an error', async () => {
  processValues.countryCode = 'SA';
  navigationRef.goBack();
  await waitFor(() => expect(currentRoute()).toBe('TabBar'));
  // Removes what the record says about the type of ID, so that the type below follows from the
  // nationality alone.
  patient().extension = patient().extension?.filter(({ url }) => !/iqama|nationalId/i.test(url));
  navigationRef.navigate('CompleteProfile');
  const idType = (name: string) => screen.findByRole('radio', { name });
  async function chooseNationality(nationality: string) {
    await press(/^Nationality/);
    await type('Search', nationality);
    await press(nationality, 'radio');
    await advanceClock(1000);
  }
  await chooseNationality('Saudi Arabia');
  expect(await idType('National ID')).toBeChecked();
  expect(await idType('Iqama')).toBeDisabled();
  // The type is disabled for this nationality. Pressing it selects nothing, but shows why.
  await userEvent.press(screen.getByText('Iqama'));
  expect(screen.getByText('This nationality doesn’t match the type of ID')).toBeOnTheScreen();
  // This hint is for children, who never are the account holder.
  expect(screen.queryByText(/family register/)).toBeNull();
  // Pressing the type that is already selected takes the message away.
  await press('National ID', 'radio');
  expect(screen.queryByText('This nationality doesn’t match the type of ID')).toBeNull();
  // Brings the message back, to see below that a change of the nationality removes it too.
  await userEvent.press(screen.getByText('Iqama'));

  await chooseNationality('Egypt');
  expect(await idType('Iqama')).toBeChecked();
  expect(await idType('National ID')).toBeDisabled();
  expect(screen.queryByText('This nationality doesn’t match the type of ID')).toBeNull();
  // A passport fits both nationalities, so unlike an Iqama it stays selected when the nationality
  // changes to Saudi Arabia.
  await press('Passport', 'radio');
  await chooseNationality('Saudi Arabia');
  expect(await idType('Passport')).toBeChecked();
  processValues.countryCode = 'AE';
});
