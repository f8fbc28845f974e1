/*
 * Submits the registration form against a simulated gateway and leaves it while the answer is
 * still on its way. The patient record goes into the gateway before the sign-in, so the form opens
 * with the ID and needs no further input. The refusal then has to reach a user who is on another
 * page.
 */
import { act, screen } from '@testing-library/react-native';
import { navigationRef, openRoute } from '@/base/navigation/ref';
import { patientRecord, setDocument } from '../../../../../gateway/patientRecord';
import { signIn, startApplication } from '../../../../../testing/application';
import { advanceClock } from '../../../../../testing/clock';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press } from '../../../../../testing/userActions';
import { profileScreens } from '../routes';

const Page = () => null;

test('a user who leaves the form before the hospital asks for a code gets a message, and stays on the current page', async () => {
  const { gateway, store } = await startApplication();
  const account = Object.values(gateway.state.accounts).find(({ mobile }) => mobile.endsWith('501000000'))!;
  // The hospital has this patient under another mobile number.
  const record = patientRecord(
    account.patientId,
    { first: 'Layla', last: 'Haddad', gender: 'female', born: '1990-01-01', nationality: 'AE' },
    account.mobile,
    account.email,
  );
  setDocument(record, 'emiratesId', '784-1990-0000001-1');
  gateway.state.patients[account.patientId] = record;
  await renderScreens([
    { name: 'TabBar', component: Page },
    { name: 'MySettings', component: Page },
    ...profileScreens,
  ]);
  await signIn('501000000');
  await act(async () => openRoute('VelmoHealthProfile', { isFromBookAppointment: true }));
  await screen.findByDisplayValue(/^784-/);
  // The delay of 5000 ms leaves time to open the settings; the clock later advances 6000 ms, past
  // the answer.
  gateway.simulatedFailures.push({ path: 'Patient', mode: 'late', status: 0, times: 1, ms: 5000 });
  await press('Continue');
  await act(async () => openRoute('MySettings'));
  await advanceClock(6000);
  expect(navigationRef.getCurrentRoute()?.name).toBe('MySettings');
  // The form has lost focus, so the submit passes the error to `errorToast` with the form's title
  // as prefix, and `handleRefusal` isn't called.
  expect(store.getState().app.CommonUIReducer.dialogData.message).toMatch(
    /^Complete your profile: The hospital knows you/,
  );
});
