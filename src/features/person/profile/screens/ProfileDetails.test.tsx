import { act, screen, waitFor } from '@testing-library/react-native';
import { getExtension, toExtension } from '@/base/helpers/fhir';
import { navigationRef } from '@/base/navigation/ref';
import { closeDialog } from '@/base/store/slices/commonUI';
import { persistor, store } from '@/base/store/store';
import { endedVisit, rememberVisit } from '@/features/pharmacy/data/endedVisit';
import { backButton } from '@/platform/backButton';
import { getIdentityDocument, setExtension } from '../../../../../gateway/patientRecord';
import { signIn, startApplication } from '../../../../../testing/application';
import { changeSuccessStatus } from '../../../../../testing/changeSuccessStatus';
import { advanceClock } from '../../../../../testing/clock';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press, type } from '../../../../../testing/userActions';
import { profileScreens } from '../routes';

const MOBILE = '501000000';
let application: Awaited<ReturnType<typeof startApplication>>;

const toast = () => store.getState().app.CommonUIReducer.dialogData.message;
const currentRoute = () => navigationRef.getCurrentRoute()!.name;
const account = () =>
  Object.values(application.gateway.state.accounts).find(({ mobile }) => mobile.endsWith(MOBILE));
const patient = () => application.gateway.state.patients[account()!.patientId]!;

const Page = () => null;

beforeAll(async () => {
  application = await startApplication();
});
beforeEach(async () => {
  application.gateway.reset();
  store.dispatch(closeDialog());
  await renderScreens([
    { name: 'TabBar', component: Page },
    { name: 'MySettings', component: Page },
    { name: 'ContactUs', component: Page },
    ...profileScreens,
  ]);
  await signIn(MOBILE);
  navigationRef.navigate('MySettings');
});

async function open(params?: { forceUpdateEmail: boolean }) {
  navigationRef.navigate('ProfileDetails', params);
  await screen.findByText('Mariam Al Mazrouei');
}

test('the page shows what is complete and what is under review, and reads the profile again on each return', async () => {
  setExtension(patient(), 'updateNationality', true);
  await open();
  expect(screen.getByText('Verified')).toBeOnTheScreen();
  expect(screen.getByText('784-1988-1000000-0')).toBeOnTheScreen();
  expect(await screen.findByText('Your change is being reviewed')).toBeOnTheScreen();
  expect(screen.queryByText('Complete now')).toBeNull();

  await press('Edit profile');
  await waitFor(() => expect(currentRoute()).toBe('CompleteProfile'));
  setExtension(patient(), 'status', 'incomplete profile');
  navigationRef.goBack();
  await press('Complete now');
  await waitFor(() => expect(currentRoute()).toBe('CompleteProfile'));
});

test('if the name of the nationality can’t be read, the page says so', async () => {
  application.gateway.simulatedFailures = [
    { path: 'nationalities', mode: 'fail', status: 500, times: 1, ms: 0 },
  ];
  await open();
  await screen.findByText('We couldn’t load the nationality.');
  await press('Try again');
  expect(await screen.findByText('United Arab Emirates')).toBeOnTheScreen();
});

test('a user who leaves the form while it is being saved sees the changes as soon as they are saved', async () => {
  await open();
  await press('Edit profile');
  await type('Area', 'Al Bateen');
  await advanceClock(1000);
  const { fetch } = globalThis;
  // The request reaches the hospital after the user has left the form.
  jest.spyOn(globalThis, 'fetch').mockImplementationOnce(async (...request) => {
    await new Promise(resolve => setTimeout(resolve, 3000));
    return fetch(...request);
  });
  await press('Update');
  navigationRef.goBack();
  await advanceClock(1000);
  expect(screen.getByText(/Al Reem Island/)).toBeOnTheScreen();
  await advanceClock(5000);
  expect(toast()).toBe('Your details are saved');
  expect(screen.getByText(/Al Bateen/)).toBeOnTheScreen();
});

test('a user who finds a mistake outside the form’s fields can contact support', async () => {
  await open();
  await press('Edit profile');
  await screen.findByText('Is something else wrong, such as your mobile number or gender?');
  await press('Contact us');
  expect(currentRoute()).toBe('ContactUs');
});

test('an expired ID leads to the form that renews it', async () => {
  getExtension(getIdentityDocument(patient())!.extension, 'id')!.period!.end = '2020-06-30';
  await open();
  await press('Update now');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'CompleteProfile',
    params: { isEdit: true, isEmirateExpired: true },
  });
  expect(await screen.findByText(/^No valid Emirates ID yet\? Choose “Visitor”/)).toBeOnTheScreen();
});

test('an expired ID doesn’t matter for a patient with a passport', async () => {
  getExtension(getIdentityDocument(patient())!.extension, 'id')!.period!.end = '2020-06-30';
  const passport = toExtension('passport', [
    toExtension('id', { value: 'A1234567', period: { end: '2031-06-30' } }),
  ]);
  const documents = getExtension(patient().extension, 'documentList')!;
  setExtension(patient(), 'documentList', [...documents, passport]);
  setExtension(patient(), 'visaStatus', 'Tourist');
  await open();
  await screen.findByText('A1234567');
  expect(screen.queryByRole('button', { name: 'Update now' })).toBeNull();
});

test('a user verifies the e-mail address with a link that is sent there', async () => {
  await open();
  await press('Verify');
  await waitFor(() => expect(toast()).toMatch(/We’ve sent you an e-mail/));
  expect(application.gateway.state.outbox[0]).toMatchObject({ to: account()!.email, channel: 'email' });
});

test.each([
  ['goes back', undefined, 'MySettings'],
  ['leads home after a new e-mail address', { forceUpdateEmail: true }, 'TabBar'],
])('the phone’s back button %s', async (_, params, route) => {
  const on = jest.spyOn(backButton, 'on');
  await open(params);
  expect(on.mock.lastCall![0]()).toBe(true);
  await waitFor(() => expect(currentRoute()).toBe(route));
});

describe('deleting the account', () => {
  beforeEach(async () => {
    await open();
    await press('Delete my account');
  });

  test.each([204, 200])('asks for confirmation, and then opens the home as a guest: %i', async status => {
    await press('Not yet');
    expect(account()).toBeDefined();
    await press('Delete my account');
    const { azureID } = store.getState().app.AppReducer.userData;
    await act(() => rememberVisit({ appointmentId: 'v1', itemIds: '14411' }));
    const restore = changeSuccessStatus(status);
    await press('Delete');
    await waitFor(() =>
      expect(navigationRef.getRootState()!.routes.map(({ name }) => name)).toEqual(['TabBar']),
    );
    expect(account()).toBeUndefined();
    expect(store.getState().userReducer.loggedInUser.userId).toBe('');
    expect(toast()).toBeFalsy();
    restore();
    // Nothing waits on the phone for another sign-in.
    const restoreSealedData = await persistor.openSealed(azureID);
    await act(restoreSealedData);
    expect(endedVisit(store.getState())).toBeUndefined();
  });

  test.each([
    [500, { message: 'Out of order' }],
    [200, { issue: [{ severity: 'error', diagnostics: 'You have an open booking' }] }],
    [200, { statusCode: '409', message: 'You have an open booking' }],
    [200, { success: false }],
  ])('shows an error after the answer %i %j, and the user stays signed in', async (status, answer) => {
    jest.spyOn(application.gateway, 'fetch').mockResolvedValueOnce(Response.json(answer, { status }));
    await press('Delete');
    await waitFor(() => expect(toast()).toBeTruthy());
    expect(currentRoute()).toBe('ProfileDetails');
    expect(store.getState().userReducer.loggedInUser.userId).toBe(account()!.patientId);
  });
});
