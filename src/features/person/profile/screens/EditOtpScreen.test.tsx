import { fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import { GA_PROFILE } from '@/base/analytics/names/profileEvents';
import { navigationRef } from '@/base/navigation/ref';
import { closeDialog } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { setDocument } from '../../../../../gateway/patientRecord';
import { signIn, startApplication } from '../../../../../testing/application';
import { advanceClock } from '../../../../../testing/clock';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press } from '../../../../../testing/userActions';
import { profileScreens } from '../routes';

const MOBILE = '501000000';
const NEW_NUMBER = '+971-507654321';
let application: Awaited<ReturnType<typeof startApplication>>;

const toast = () => store.getState().app.CommonUIReducer.dialogData.message;
const routeNames = () => navigationRef.getRootState()!.routes.map(({ name }) => name);
const account = () =>
  Object.values(application.gateway.state.accounts).find(({ mobile }) => mobile.endsWith(MOBILE))!;
const patient = () => application.gateway.state.patients[account().patientId]!;
const sentTo = (path: string) => application.sent.filter(line => line.includes(path)).length;
const enter = (code: string) => fireEvent.changeText(screen.getByLabelText('One-time code, 6 digits'), code);

const recordWithNewAddress = () => {
  const body = structuredClone(patient());
  body.address = [{ text: 'Al Bateen', city: 'Abu Dhabi' }];
  return body;
};

async function enterSentCode() {
  await waitFor(() => expect(application.gateway.state.outbox[0]!.to).toBe(NEW_NUMBER));
  await enter(application.gateway.state.outbox[0]!.code!);
}

async function openStep(requestBody = recordWithNewAddress(), isPrimaryUser = true) {
  navigationRef.navigate('EditOtpScreen', {
    mobileNumber: NEW_NUMBER,
    requestBody,
    isEdit: true,
    isPrimaryUser,
  });
  await screen.findByText(NEW_NUMBER);
}

const Home = () => null;

beforeAll(async () => {
  application = await startApplication();
});
beforeEach(async () => {
  application.gateway.reset();
  store.dispatch(closeDialog());
  await renderScreens([{ name: 'TabBar', component: Home }, ...profileScreens]);
  await signIn(MOBILE);
  navigationRef.navigate('CompleteProfile', { isEdit: true });
  application.sent.length = 0;
});

test('only the right code saves the profile, and only once', async () => {
  forgetRecordedEvents();
  await openStep();
  await enter('12345');
  expect(sentTo('verifyOTP')).toBe(0);
  const isWrong = (await waitFor(() => application.gateway.state.outbox[0]!.code!)) === '000000';
  const wrongCode = isWrong ? '111111' : '000000';
  await enter(wrongCode);
  expect(await screen.findByText(/This code is wrong or too old/)).toBeOnTheScreen();
  // A digit too many changes nothing, and a new code begins with empty cells.
  await enter(`${wrongCode}2`);
  await advanceClock(60_000);
  await press('Send a new code');
  expect(screen.queryByText(/This code is wrong or too old/)).toBeNull();
  expect(screen.getByLabelText('One-time code, 6 digits').props.value).toBe('');
  const sentCodes = () => application.gateway.state.outbox.filter(({ to }) => to === NEW_NUMBER);
  await waitFor(() => expect(sentCodes()).toHaveLength(2));
  expect(patient().address![0]!.text).toBe('Al Reem Island');

  application.gateway.simulatedFailures = [{ path: 'Patient', mode: 'late', status: 200, times: 1, ms: 500 }];
  await enterSentCode();
  await waitFor(() => expect(sentTo('PUT')).toBe(1));
  await enter('222222');
  await waitFor(() => expect(routeNames()).toEqual(['TabBar', 'ProfileDetails']));
  expect(toast()).toBe('Your details are saved');
  expect(conversions()).toHaveLength(1);
  expect(patient().address![0]!.text).toBe('Al Bateen');
  expect([sentTo('verifyOTP'), sentTo('PUT')]).toEqual([2, 1]);
});

const conversions = () =>
  recordedEvents('appAnalytics').filter(({ args }) => args[0] === GA_PROFILE.COMPLETE_PROFILE_SUCCESSFUL);

test('after saving a relative’s profile no other page opens, and no conversion is reported', async () => {
  forgetRecordedEvents();
  // The parameter decides, and not the record: the screen that opens this one knows whose profile it is.
  await openStep(recordWithNewAddress(), false);
  await enterSentCode();
  await waitFor(() => expect(routeNames()).toEqual(['TabBar']));
  expect(conversions()).toEqual([]);
});

test('if saving fails after the code, the user can try again without another code', async () => {
  await openStep();
  application.gateway.simulatedFailures = [{ path: 'Patient', mode: 'fail', status: 500, times: 1, ms: 0 }];
  await enterSentCode();
  await userEvent.press(await screen.findByRole('button', { name: 'Try again' }));
  await waitFor(() => expect(routeNames()).toEqual(['TabBar', 'ProfileDetails']));
  expect(patient().address![0]!.text).toBe('Al Bateen');
});

test('a user who has requested too many codes is told to wait', async () => {
  application.gateway.state.codes[`phone of ${patient().id}`] = {
    code: '',
    to: NEW_NUMBER,
    sentAt: 0,
    wrongTries: 0,
    lockedUntil: 0,
    sendings: Array<number>(5).fill(Date.now()),
  };
  await openStep();
  await waitFor(() => expect(toast()).toBe('Too many codes. Please wait.'));
});

test('another ID leads back to the form, which shows the reason', async () => {
  const body = recordWithNewAddress();
  setDocument(body, 'emiratesId', '784-1990-0000003-5');
  await openStep(body);
  await enterSentCode();
  await screen.findByText('This is another ID');
  expect(routeNames()).toEqual(['TabBar', 'CompleteProfile']);
});

test('after any other refusal the form opens with an error', async () => {
  await openStep();
  application.gateway.simulatedFailures = [{ path: 'Patient', mode: 'fail', status: 400, times: 1, ms: 0 }];
  await enterSentCode();
  await waitFor(() => expect(routeNames()).toEqual(['TabBar', 'CompleteProfile']));
  expect(toast()).toBeTruthy();
});
