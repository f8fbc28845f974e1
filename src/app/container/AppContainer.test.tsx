/*
 * Runs the overlays of the app (toasts, dialogs, the sign-in prompt and the global loader) against
 * the real store and checks what a user sees at certain moments. The tests dispatch actions or
 * send requests, move the clock with `advanceClock`, and then look for a text or the label
 * "Loading". The store is a single module instance and isn't created again between tests.
 * Connectivity is replaced by a mock whose listeners are called by hand. Tests that navigate call
 * `openRoutes` before they render the container.
 */
import { act, render, screen, userEvent } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { Provider } from 'react-redux';
import { AppProviders } from '@/app/start/AppProviders';
import { ALERT_NATIVE, ALERT_TOAST, ALERT_TOAST_ERROR } from '@/base/constants/app';
import { setDeeplinkLoader } from '@/base/navigation/overlays';
import { navigationRef } from '@/base/navigation/ref';
import { hideLoader, openDialog, showLoader, showLoginDialog } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { connectivity } from '@/platform/connectivity';
import { checkUserExist, getCountryFlagsData } from '@/server/network/account';
import { sendRequest } from '@/server/network/sendRequest';
import { startApplication } from '../../../testing/application';
import { advanceClock } from '../../../testing/clock';
import { openRoutes } from '../../../testing/routes';
import { AppContainer } from './AppContainer';
import { DropDownToast } from './toasts/DropDownToast';

/**
 * The factory of `jest.mock` is hoisted above this line, and Jest lets it use an outer variable
 * only if the name starts with "mock". The set is first read when `watch` is called, and by then
 * it exists.
 */
const mockListeners = new Set<() => void>();
jest.mock('@/platform/connectivity', () => ({
  connectivity: {
    isConnected: jest.fn(),
    // `add` returns the set, which is truthy, so the expression gives the function that removes
    // the listener again.
    watch: (listener: () => void) => mockListeners.add(listener) && (() => mockListeners.delete(listener)),
  },
}));

/**
 * `act` waits for the renders that follow the action. `void` drops the action that `dispatch`
 * returns.
 */
const dispatch = (action: { type: string }) => act(async () => void store.dispatch(action));
const toast = (message: string) => openDialog({ type: ALERT_TOAST, messageType: ALERT_TOAST_ERROR, message });
const isTextShown = (text: string) => screen.queryByText(text) !== null;
/**
 * `AppContainer` gets the same store that the tests dispatch to, so a test can also set up state
 * before the first render.
 */
const renderContainer = () =>
  render(
    <Provider store={store as never}>
      <AppProviders>
        <AppContainer />
      </AppProviders>
    </Provider>,
  );

let application: Awaited<ReturnType<typeof startApplication>>;
// Started once for all tests. The loader test later uses its `gateway` to let requests hang.
beforeAll(async () => {
  application = await startApplication();
});

// Both dialogs are opened before the container is rendered, as if their state came from an earlier
// run. The layout effect of the container then has to close them.
test('dialogs that were open in the last run don’t open again', async () => {
  store.dispatch(openDialog({ type: ALERT_NATIVE, message: 'An old question' }));
  store.dispatch(showLoginDialog());
  await renderContainer();
  expect([isTextShown('An old question'), isTextShown('Login/Register')]).toEqual([false, false]);
});

// "Second" appears at 2000 ms. At 4500 ms it's 2500 ms old and still visible, which fails if the
// timer of "First" ends it at 3000 ms. At 5100 ms it's 3100 ms old and gone.
test('each toast is visible for three seconds, even if it replaces another one', async () => {
  await renderContainer();
  await dispatch(toast('First'));
  await advanceClock(2000);
  await dispatch(toast('Second'));
  await advanceClock(2500);
  expect([isTextShown('First'), isTextShown('Second')]).toEqual([false, true]);
  await advanceClock(600);
  expect(isTextShown('Second')).toBe(false);
});

// The navigation happens at 1500 ms and must neither end nor restart the three seconds: the toast
// is visible at 2900 ms and gone at 3100 ms.
test('a toast stays for its full time when the user leaves the screen', async () => {
  await openRoutes('TabBar', 'LoginSSO');
  await renderContainer();
  await dispatch(toast('Not saved'));
  await advanceClock(1500);
  await act(async () => navigationRef.navigate('LoginSSO'));
  await advanceClock(1400);
  expect(isTextShown('Not saved')).toBe(true);
  await advanceClock(200);
  expect(isTextShown('Not saved')).toBe(false);
});

// The minute in the background doesn't count. The three seconds start with the return to the app,
// so the toast is visible 2900 ms after it and gone after 3100 ms.
test('a toast that appears in the background is visible when the user returns to the app', async () => {
  const { currentState } = AppState;
  // Sets `currentState` before it calls the listeners, so code that reads the property and code
  // that gets the event see the same state.
  const changeAppState = (state: string) => {
    AppState.currentState = state as never;
    return act(async () =>
      jest.mocked(AppState.addEventListener).mock.calls.forEach(([, onChange]) => onChange(state as never)),
    );
  };
  await renderContainer();
  await changeAppState('background');
  await dispatch(toast('Not booked'));
  await advanceClock(60_000);
  await changeAppState('active');
  await advanceClock(2900);
  expect(isTextShown('Not booked')).toBe(true);
  await advanceClock(200);
  expect(isTextShown('Not booked')).toBe(false);
  // `AppState` is shared by the tests of this file, so the next one must find the former state.
  AppState.currentState = currentState;
});

test('a screen reader reads a toast once, even if the toast moves into a window', async () => {
  const getAccessibilityProps = () => {
    const { accessibilityRole, accessibilityLiveRegion } = screen.getByLabelText(/^(Saved|Sent)$/).props;
    return [accessibilityRole, accessibilityLiveRegion];
  };
  // Another key makes React unmount the toast and mount a new one, as when the toast moves from
  // the page into a window. The message in the store stays the same.
  const renderToastIn = (key: string) => (
    <Provider store={store as never}>
      <AppProviders>
        <DropDownToast key={key} />
      </AppProviders>
    </Provider>
  );
  const { rerender } = await render(renderToastIn('page'));
  await dispatch(toast('Saved'));
  expect(getAccessibilityProps()).toEqual(['alert', 'assertive']);
  await rerender(renderToastIn('window'));
  // The new instance shows a message that was already announced, so it's no longer an alert. The
  // next message, "Sent", is one again.
  expect(getAccessibilityProps()).toEqual(['button', 'none']);
  await dispatch(toast('Sent'));
  expect(getAccessibilityProps()).toEqual(['alert', 'assertive']);
});

// The first `true` gives no message, since nothing was lost before. Each `false` gives one,
// `undefined` is ignored, and only the first `true` after that reports the return. Six calls
// therefore lead to three messages.
test('the user is told each time when the network is lost, and once when it is back', async () => {
  const messages: string[] = [];
  // Reads the message after every change of the store, because a toast that repeats the same text
  // couldn't be told apart on the screen.
  const stop = store.subscribe(() => {
    const { message } = store.getState().app.CommonUIReducer.dialogData;
    if (message) messages.push(message);
  });
  await renderContainer();
  for (const isConnected of [true, false, false, undefined, true, true]) {
    jest.mocked(connectivity.isConnected).mockReturnValue(isConnected);
    await act(async () => mockListeners.forEach(listener => listener()));
  }
  stop();
  const offlineMessage = 'You’re offline. Please check your connection.';
  expect(messages).toEqual([offlineMessage, offlineMessage, 'You’re back online']);
});

test.each([
  ['Yes', 'accept'],
  ['No', 'reject'],
])('a dialog closes before the handler of its button "%s" runs', async (button, answer) => {
  const calls: string[] = [];
  // Records the visibility at the moment of the call, then throws. So the test shows both that the
  // dialog was closed before the handler ran and that a failing handler can't keep it open.
  const fail = (name: string) => () => {
    calls.push(name, store.getState().app.CommonUIReducer.isVisible);
    throw new Error('The sender failed');
  };
  await renderContainer();
  await dispatch(
    openDialog({
      type: ALERT_NATIVE,
      message: 'Sure?',
      acceptBtnText: 'Yes',
      rejectBtnText: 'No',
      onAcceptClick: fail('accept'),
      onRejectClick: fail('reject'),
    }),
  );
  // The error of the handler may come out of the press. It's expected here and mustn't end the
  // test.
  await userEvent.press(screen.getByText(button)).catch(() => {});
  expect(calls).toEqual([answer, 'false']);
  expect(isTextShown('Sure?')).toBe(false);
});

test('a guest who is asked to sign in can open the sign-in', async () => {
  await openRoutes('TabBar', 'LoginSSO');
  await renderContainer();
  await dispatch(showLoginDialog());
  // The title of the prompt has the same text as the button, so the search goes by role.
  await userEvent.press(screen.getByRole('button', { name: 'Login/Register' }));
  // The prompt waits 500 ms after it closes before it navigates.
  await advanceClock(500);
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'LoginSSO',
    params: { referrerPage: 'Velmo Home' },
  });
});

const isLoading = () => screen.queryByLabelText('Loading') !== null;
const noop = () => {};

// Each row has the extra options of the request and the step that ends the waiting. In the second
// row, 1000 ms have passed before the step adds 3000, so the limit of 3000 ms is exceeded.
test.each([
  ['the user leaves the screen', {}, async () => navigationRef.navigate('LoginSSO')],
  ['the sender stops waiting', { timeoutMs: 3000 }, () => advanceClock(3000)],
])('the loader is visible while the user waits for a request, until %s', async (_, command, stop) => {
  application.gateway.simulatedFailures.push({ path: '/', mode: 'hang', status: 0, times: 9, ms: 0 });
  await openRoutes('TabBar', 'LoginSSO');
  await renderContainer();
  // This request hangs too, but it isn't one the user waits for, so no loader may appear after a
  // second. Both requests can be rejected later, which `noop` absorbs.
  sendRequest(getCountryFlagsData).catch(noop);
  await advanceClock(1000);
  expect(isLoading()).toBe(false);
  sendRequest(checkUserExist, { params: { mobile: '', id: '1' }, ...command }).catch(noop);
  await advanceClock(1000);
  expect(isLoading()).toBe(true);
  await stop();
  await advanceClock(200);
  expect(isLoading()).toBe(false);
  application.gateway.reset();
});

// The loader is still hidden after 200 ms and visible after 400, so a wait that ends within the
// first 200 ms never makes it flash.
test('the loader doesn’t appear for short waits', async () => {
  await openRoutes('TabBar');
  await renderContainer();
  await dispatch(showLoader());
  await advanceClock(200);
  expect(isLoading()).toBe(false);
  await advanceClock(200);
  expect(isLoading()).toBe(true);
  await dispatch(hideLoader());
  await advanceClock(200);
  expect(isLoading()).toBe(false);
});

// Two reasons for a loader overlap here, the link and `showLoader`. After `hideLoader` the link
// alone keeps it visible, at 9400 ms in total. Nothing calls `setDeeplinkLoader(false)`, so it's
// the time limit that removes it by 10,600 ms.
test('a link that waits for an answer shows only one loader, and not for longer than ten seconds', async () => {
  await openRoutes('TabBar');
  await renderContainer();
  await act(async () => setDeeplinkLoader(true));
  await dispatch(showLoader());
  await advanceClock(400);
  expect(screen.getAllByLabelText('Loading')).toHaveLength(1);
  await dispatch(hideLoader());
  await advanceClock(9000);
  expect(screen.getAllByLabelText('Loading')).toHaveLength(1);
  await advanceClock(1000);
  await advanceClock(200);
  expect(screen.queryByLabelText('Loading')).toBeNull();
});
