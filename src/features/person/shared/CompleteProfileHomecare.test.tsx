import { screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { Alert } from 'react-native';
import { navigationRef } from '@/base/navigation/ref';
import { closeDialog } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { press } from '../../../../testing/userActions';
import { CompleteProfileHomecare } from './CompleteProfileHomecare';

const onCompleted = jest.fn();
let application: Awaited<ReturnType<typeof startApplication>>;

const toast = () => store.getState().app.CommonUIReducer.dialogData.message;
const account = () =>
  Object.values(application.gateway.state.accounts).find(({ mobile }) => mobile === '+971-501000000')!;

function Cart() {
  const [isOpen, setIsOpen] = useState(true);
  return (
    <CompleteProfileHomecare
      visible={isOpen}
      onClose={() => setIsOpen(false)}
      isFromHomecare
      refreshWhenCompletedProfile={onCompleted}
    />
  );
}

const Home = () => null;

beforeAll(async () => {
  application = await startApplication();
});
beforeEach(async () => {
  application.gateway.reset();
  onCompleted.mockClear();
  store.dispatch(closeDialog());
  await renderScreens([
    { name: 'TabBar', component: Home },
    { name: 'CompleteProfile', component: Cart },
  ]);
  await signIn('501000000');
  navigationRef.navigate('CompleteProfile');
  await screen.findByDisplayValue('784-1988-1000000-0');
});

test('a patient with a record at the hospital continues with one press', async () => {
  await press('Continue booking');
  await waitFor(() => expect(onCompleted).toHaveBeenCalled());
  const [profiles, patient] = onCompleted.mock.calls[0];
  expect(patient.id).toBe(account().patientId);
  expect(profiles[0].resource).toEqual(patient);
  await waitFor(() => expect(screen.queryByText('Complete your profile')).toBeNull());
});

test('an account holder has to be an adult', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  await press(/^Date of birth/);
  jest.setSystemTime(new Date(2006, 2, 13));
  await press('Done');
  expect(alert.mock.calls.map(([title]) => title)).toEqual(['Under 18']);
  jest.setSystemTime(new Date(2006, 2, 14, 12));
  await press(/^Date of birth/);
  await press('Done');
  expect(alert).toHaveBeenCalledTimes(1);
});

test.each([
  ['a failure closes the sheet', 500, false],
  ['an answer without the profile leaves the sheet open', 200, true],
])('%s, and shows a message', async (_, status, isOpen) => {
  application.gateway.simulatedFailures = [{ path: 'Patient', mode: 'fail', status, times: 1, ms: 0 }];
  await press('Continue booking');
  await waitFor(() => expect(toast()).toBeTruthy());
  await advanceClock(1000);
  expect(!!screen.queryByText('Complete your profile')).toBe(isOpen);
  expect(onCompleted).not.toHaveBeenCalled();
});
