import { act, render, screen, userEvent } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { Provider } from 'react-redux';
import { advanceClock } from '../../../testing/clock';
import { startApplication } from '../../../testing/application';
import { openRoutes } from '../../../testing/routes';
import { setDeeplinkLoader } from '@/base/navigation/overlays';
import { navigationRef } from '@/base/navigation/ref';
import { checkUserExist, getCountryFlagsData } from '@/server/network/account';
import { sendRequest } from '@/server/network/wrapper';
import { AppProviders } from '@/app/start/AppProviders';
import { store } from '@/base/store/handle';
import { hideLoader, openDialog, showLoader, showLoginDialog } from '@/base/store/slices/commonUI';
import { ALERT_NATIVE, ALERT_TOAST, ALERT_TOAST_ERROR } from '@/base/constants/app';
import { connectivity } from '@/platform/connectivity';
import { AppContainer } from './AppContainer';
import { DropDownToast } from './toasts/DropDownToast';

const mockReports = new Set<() => void>();
jest.mock('@/platform/connectivity', () => ({
  connectivity: {
    isConnected: jest.fn(),
    watch: (listener: () => void) => mockReports.add(listener) && (() => mockReports.delete(listener)),
  },
}));

const send = (action: { type: string }) => act(async () => void store.dispatch(action));
const toast = (message: string) => openDialog({ type: ALERT_TOAST, messageType: ALERT_TOAST_ERROR, message });
const seen = (text: string) => screen.queryByText(text) !== null;
const show = () =>
  render(
    <Provider store={store as never}>
      <AppProviders>
        <AppContainer />
      </AppProviders>
    </Provider>,
  );

let application: Awaited<ReturnType<typeof startApplication>>;
beforeAll(async () => {
  application = await startApplication();
});

test('what an earlier run has left open does not come back', async () => {
  store.dispatch(openDialog({ type: ALERT_NATIVE, message: 'An old question' }));
  store.dispatch(showLoginDialog());
  await show();
  expect([seen('An old question'), seen('Login/Register')]).toEqual([false, false]);
});

test('a toast has its three seconds, whatever stood there before it', async () => {
  await show();
  await send(toast('First'));
  await advanceClock(2000);
  await send(toast('Second'));
  await advanceClock(2500);
  expect([seen('First'), seen('Second')]).toEqual([false, true]);
  await advanceClock(600);
  expect(seen('Second')).toBe(false);
});

test('a toast is read to its end, though its screen is left', async () => {
  await openRoutes('TabBar', 'LoginSSO');
  await show();
  await send(toast('Not saved'));
  await advanceClock(1500);
  await act(async () => navigationRef.navigate('LoginSSO'));
  await advanceClock(1400);
  expect(seen('Not saved')).toBe(true);
  await advanceClock(200);
  expect(seen('Not saved')).toBe(false);
});

test('a toast that comes while the phone is put away is there when it is taken out', async () => {
  const { currentState } = AppState;
  const turn = (state: string) => {
    AppState.currentState = state as never;
    return act(async () =>
      jest.mocked(AppState.addEventListener).mock.calls.forEach(([, told]) => told(state as never)),
    );
  };
  await show();
  await turn('background');
  await send(toast('Not booked'));
  await advanceClock(60_000);
  await turn('active');
  await advanceClock(2900);
  expect(seen('Not booked')).toBe(true);
  await advanceClock(200);
  expect(seen('Not booked')).toBe(false);
  AppState.currentState = currentState;
});

test('a message that goes on in a window is said once, and so is the next one there', async () => {
  const said = () => {
    const { accessibilityRole, accessibilityLiveRegion } = screen.getByLabelText(/^(Saved|Sent)$/).props;
    return [accessibilityRole, accessibilityLiveRegion];
  };
  const shownIn = (place: string) => (
    <Provider store={store as never}>
      <AppProviders>
        <DropDownToast key={place} />
      </AppProviders>
    </Provider>
  );
  const { rerender } = await render(shownIn('page'));
  await send(toast('Saved'));
  expect(said()).toEqual(['alert', 'assertive']);
  await rerender(shownIn('window'));
  expect(said()).toEqual(['button', 'none']);
  await send(toast('Sent'));
  expect(said()).toEqual(['alert', 'assertive']);
});

test('the loss of the network is told each time, its return once', async () => {
  const told: string[] = [];
  const stop = store.subscribe(() => {
    const { message } = store.getState().app.CommonUIReducer.dialogData;
    if (message) told.push(message);
  });
  await show();
  for (const isConnected of [true, false, false, undefined, true, true]) {
    jest.mocked(connectivity.isConnected).mockReturnValue(isConnected);
    await act(async () => mockReports.forEach(report => report()));
  }
  stop();
  const lost = 'You’re offline. Please check your connection.';
  expect(told).toEqual([lost, lost, 'You’re back online']);
});

test.each([
  ['Yes', 'accept'],
  ['No', 'reject'],
])('a dialog is gone before its answer "%s" is acted on', async (button, answer) => {
  const acts: string[] = [];
  const act = (name: string) => () => {
    acts.push(name, store.getState().app.CommonUIReducer.isVisible);
    throw new Error('The sender failed');
  };
  await show();
  await send(
    openDialog({
      type: ALERT_NATIVE,
      message: 'Sure?',
      acceptBtnText: 'Yes',
      rejectBtnText: 'No',
      onAcceptClick: act('accept'),
      onRejectClick: act('reject'),
    }),
  );
  await userEvent.press(screen.getByText(button)).catch(() => {});
  expect(acts).toEqual([answer, 'false']);
  expect(seen('Sure?')).toBe(false);
});

test('a guest who is asked to sign in gets there', async () => {
  await openRoutes('TabBar', 'LoginSSO');
  await show();
  await send(showLoginDialog());
  await userEvent.press(screen.getByRole('button', { name: 'Login/Register' }));
  await advanceClock(500);
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'LoginSSO',
    params: { referrerPage: 'Velmo Home' },
  });
});

const isLoading = () => screen.queryByLabelText('Loading') !== null;
const ignore = () => {};

test.each([
  ['the screen has been left', {}, async () => navigationRef.navigate('LoginSSO')],
  ['the sender waits no longer', { timeoutMs: 3000 }, () => advanceClock(3000)],
])('the loader shows for what a person waits for, until %s', async (_, command, stop) => {
  application.gateway.simulatedFailures.push({ path: '/', mode: 'hang', status: 0, times: 9, ms: 0 });
  await openRoutes('TabBar', 'LoginSSO');
  await show();
  sendRequest(getCountryFlagsData).catch(ignore);
  await advanceClock(1000);
  expect(isLoading()).toBe(false);
  sendRequest(checkUserExist, { params: { mobile: '', id: '1' }, ...command }).catch(ignore);
  await advanceClock(1000);
  expect(isLoading()).toBe(true);
  await stop();
  await advanceClock(200);
  expect(isLoading()).toBe(false);
  application.gateway.reset();
});

test('the loader does not show for a moment', async () => {
  await openRoutes('TabBar');
  await show();
  await send(showLoader());
  await advanceClock(200);
  expect(isLoading()).toBe(false);
  await advanceClock(200);
  expect(isLoading()).toBe(true);
  await send(hideLoader());
  await advanceClock(200);
  expect(isLoading()).toBe(false);
});

test('a link that waits for an answer shows the one loader, and keeps nobody for ever', async () => {
  await openRoutes('TabBar');
  await show();
  await act(async () => setDeeplinkLoader(true));
  await send(showLoader());
  await advanceClock(400);
  expect(screen.getAllByLabelText('Loading')).toHaveLength(1);
  await send(hideLoader());
  await advanceClock(9000);
  expect(screen.getAllByLabelText('Loading')).toHaveLength(1);
  await advanceClock(1000);
  await advanceClock(200);
  expect(screen.queryByLabelText('Loading')).toBeNull();
});
