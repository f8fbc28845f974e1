import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { AsyncStorageKey, getValueFromAsyncStorage } from '@/base/helpers/deviceStorage';
import { toExtension } from '@/base/helpers/fhir';
import { navigationRef } from '@/base/navigation/ref';
import { processValues } from '@/base/store/singletons/processValues';
import { sessionCreators } from '@/base/store/slices/session';
import { store } from '@/base/store/store';
import { patientRecord, setDocument, setExtension } from '../../../../../gateway/patientRecord';
import { signIn, startApplication } from '../../../../../testing/application';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press } from '../../../../../testing/userActions';
import type { IdentityConfirmationParams } from '../params';
import { profileScreens } from '../routes';

const MOBILE = '501000000';
const onCompleted = jest.fn();
let application: Awaited<ReturnType<typeof startApplication>>;

const routeNames = () => navigationRef.getRootState()!.routes.map(({ name }) => name);
const session = () => store.getState().app.AppReducer.userData;
const account = () =>
  Object.values(application.gateway.state.accounts).find(({ mobile }) => mobile.endsWith(MOBILE))!;

const Page = () => null;

/** A user who has registered, and whose ID the hospital has seen. */
const newUser = {
  first: 'Layla',
  last: 'Haddad',
  gender: 'female',
  born: '1990-01-01',
  nationality: 'AE',
} as const;

function registerPatient(emiratesId: string, id = account().patientId, relation?: string) {
  const record = patientRecord(id, { ...newUser, relation }, `+971-${MOBILE}`, account().email);
  setDocument(record, 'emiratesId', emiratesId);
  application.gateway.state.patients[id] = record;
}

async function openConfirmation(params?: IdentityConfirmationParams) {
  await signIn(MOBILE);
  // A booking in progress.
  navigationRef.navigate('MySettings');
  navigationRef.navigate('VelmoHealthProfile', params);
  await screen.findByDisplayValue(/^784-/);
}

beforeAll(async () => {
  application = await startApplication();
});
beforeEach(async () => {
  application.gateway.reset();
  onCompleted.mockClear();
  store.dispatch(sessionCreators.setAppointmentSlotDetails({}));
  await renderScreens([
    { name: 'TabBar', component: Page },
    { name: 'MySettings', component: Page },
    ...profileScreens,
  ]);
});

const booking = { isFromBookAppointment: true, refreshWhenCompletedProfile: onCompleted };

function expectBookingToContinue() {
  expect(routeNames()).toEqual(['TabBar', 'MySettings']);
  const [[profiles, patient]] = onCompleted.mock.calls;
  expect(patient.id).toBe(account().patientId);
  expect(profiles[0].resource).toMatchObject({ id: patient.id, extension: patient.extension });
}

test('a patient with a record at the hospital confirms it with one press, and the booking continues', async () => {
  registerPatient('784-1990-7777777-1');
  await openConfirmation(booking);
  await press('Continue');
  await waitFor(() => expect(onCompleted).toHaveBeenCalledTimes(1));
  expectBookingToContinue();
});

test('a patient whom the hospital has known before stays one patient, with the id of the older record', async () => {
  registerPatient('784-1990-7777777-1');
  await openConfirmation(booking);
  const { fetch } = application.gateway;
  const answers = jest.spyOn(application.gateway, 'fetch').mockImplementation(async request => {
    const answer = await fetch(request);
    return request.method === 'POST' && request.url.endsWith('/Patient/')
      ? Response.json({ ...(await answer.json()), id: 'older' }, { status: answer.status })
      : answer;
  });
  await press('Continue');
  await waitFor(() => expect(onCompleted).toHaveBeenCalledTimes(1));
  answers.mockRestore();
  const { userId, primaryUserId, selectedUser, userProfileList } = store.getState().userReducer.loggedInUser;
  expect([userId, primaryUserId, selectedUser.userId]).toEqual(['older', 'older', 'older']);
  expect(userProfileList.map(({ resource }) => resource.id)).toEqual(['older', ...account().familyIds]);
  // Otherwise the next start would report that the user was signed out.
  expect(await getValueFromAsyncStorage(AsyncStorageKey.appUserId)).toBe('older');
});

test('a booking continues while the hospital checks an earlier change of the profile', async () => {
  registerPatient('784-1990-7777777-1');
  setExtension(application.gateway.state.patients[account().patientId]!, 'supportTicketCreated', true);
  await openConfirmation(booking);
  await press('Continue');
  await waitFor(() => expect(routeNames()).not.toContain('VelmoHealthProfile'));
  expectBookingToContinue();
});

/** Confirms the other mobile number under which the hospital has this patient. */
async function confirmOtherNumber() {
  await press('Continue');
  await screen.findByText('xx-xxx-6543');
  await waitFor(() => expect(application.gateway.state.outbox[0]!.to).toBe('+971-509876543'));
  const { code } = application.gateway.state.outbox[0]!;
  await fireEvent.changeText(screen.getByLabelText('One-time code, 6 digits'), code!);
}

test('the booking continues after a code to another mobile number too', async () => {
  registerPatient('784-1990-0000001-1');
  await openConfirmation(booking);
  await confirmOtherNumber();
  await waitFor(() => expect(onCompleted).toHaveBeenCalledTimes(1));
  expectBookingToContinue();
});

test('a booking for a relative asks for the relative’s document, and its code doesn’t replace the account holder', async () => {
  const { patientId, familyIds } = account();
  const [son] = familyIds as [string];
  registerPatient('784-1990-0000001-1', son, 'Son');
  await openConfirmation({ ...booking, userId: son });
  await confirmOtherNumber();
  await waitFor(() => expect(onCompleted).toHaveBeenCalledTimes(1));
  const { userId, primaryUserId, selectedUser } = store.getState().userReducer.loggedInUser;
  expect([userId, primaryUserId, selectedUser.userId]).toEqual([patientId, patientId, patientId]);
  expect(onCompleted.mock.calls[0][1].id).toBe(son);
});

test('a renewal has its own title, unless a booking has been waiting since the sign-in', async () => {
  await openConfirmation({ screenTitle: 'Update ID' });
  expect(screen.getByText('Update ID')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Update' })).toBeOnTheScreen();
  store.dispatch(sessionCreators.setAppointmentSlotDetails({ cachedAppointmentJourney: { id: '1' } }));
  expect(await screen.findByText('Complete your profile to book')).toBeOnTheScreen();
});

test('in Saudi Arabia an expired ID is renewed with a new photo, and not with the one on record', async () => {
  registerPatient('784-1990-7777777-1');
  const id = toExtension('id', { value: '2000000003', period: { end: '2020-06-30' } });
  const photo = toExtension('frontSide', { url: 'https://files/iqama.jpeg' });
  const record = application.gateway.state.patients[account().patientId]!;
  setExtension(record, 'visaStatus', 'iqamaId');
  setExtension(record, 'documentList', [toExtension('iqamaId', [id, photo])]);
  await signIn(MOBILE);
  // The sign-in sets the country of the mobile number.
  processValues.countryCode = 'SA';
  navigationRef.navigate('VelmoHealthProfile', { ...booking, screenTitle: 'Update ID' });
  await screen.findByDisplayValue('2000000003');
  await press('Update');
  expect(await screen.findByText('Please add a photo of the ID')).toBeOnTheScreen();
  expect(routeNames()).toContain('VelmoHealthProfile');
  expect(onCompleted).not.toHaveBeenCalled();
  processValues.countryCode = 'AE';
});

test('going back cancels the waiting booking', async () => {
  await openConfirmation();
  store.dispatch(sessionCreators.setCachedPackageDetails({ packageId: '7' }));
  await press('Back');
  await waitFor(() => expect(routeNames()).toEqual(['TabBar', 'MySettings']));
  expect(session().packageDetails).toEqual({});
});
