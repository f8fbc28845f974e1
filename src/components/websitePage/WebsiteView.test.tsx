/*
 * Renders the website view for phones down to the native web view and sends it native events. The
 * tests cover loading and retrying, the origin check on messages, and the order in which cookies
 * are set, cleared and waited for.
 */
import CookieManager from '@preeternal/react-native-cookie-manager';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { settings } from '@/platform/settings';
import { WebsiteView } from './WebsiteView';

// The native web view.
const getWebView = () => screen.container.queryAll(({ type }) => type === 'RNCWebView')[0]!;
/**
 * The setting has to end with a slash, because the path is added directly.
 */
const page = `${settings.websiteAE}room`;
const { origin } = new URL(page);

test('a page shows its loading state, and can be loaded again after an error', async () => {
  await render(<WebsiteView url={page} onMessage={() => {}} />);
  screen.getByRole('progressbar');
  expect(getWebView().props).toMatchObject({
    allowsInlineMediaPlayback: true,
    mediaPlaybackRequiresUserAction: false,
    mediaCapturePermissionGrantType: 'grantIfSameHostElsePrompt',
  });
  const event = { nativeEvent: { url: page }, persist() {}, isDefaultPrevented: () => false };
  // The retry button gives the page a new key, so a new web view starts in its loading state.
  await fireEvent(getWebView(), 'loadingError', event);
  await fireEvent.press(screen.getByRole('button'));
  screen.getByRole('progressbar');
  await fireEvent(getWebView(), 'loadingFinish', event);
  expect(screen.queryByRole('progressbar')).toBeNull();
});

// The last address begins with the website's whole origin but has another host, so comparing only
// the beginning would accept it.
test.each([
  ['an iPhone', page, true],
  ['an Android phone, which reports only the origin', origin, true],
  ['another site', `${origin}.evil.example`, false],
])('a message from %s (%s) is passed on only if it comes from the website', async (_, url, isAccepted) => {
  const onMessage = jest.fn();
  await render(<WebsiteView url={page} onMessage={onMessage} />);
  await fireEvent(getWebView(), 'message', { nativeEvent: { url, data: 'VIDEO_CALL_END' } });
  expect(onMessage.mock.calls).toEqual(isAccepted ? [['VIDEO_CALL_END']] : []);
});

test('the cookies of a session are deleted after its page has closed, and the next page waits for this', async () => {
  const setCookie = jest.spyOn(CookieManager, 'set');
  const createSession = (value: string) => [{ name: 'kcToken', value, httpOnly: false }];
  const { rerender } = await render(
    <WebsiteView key="call" url={page} session={createSession('a')} onMessage={() => {}} />,
  );
  // Clearing stays pending until the test calls this, which makes the waiting visible.
  let finishClearing = () => {};
  const clearCookies = jest
    .spyOn(CookieManager, 'clearAllStores')
    .mockReturnValue(new Promise(resolve => (finishClearing = () => resolve(true))));
  // The same key keeps the view mounted: the new value "b" is set, but the cleanup that clears
  // cookies doesn't run.
  await rerender(<WebsiteView key="call" url={page} session={createSession('b')} onMessage={() => {}} />);
  expect(setCookie.mock.calls.map(([, { value }]) => value)).toEqual(['a', 'b']);
  expect(clearCookies).not.toHaveBeenCalled();

  await rerender(<WebsiteView key="terms" url={page} onMessage={() => {}} />);
  expect(clearCookies).toHaveBeenCalledTimes(1);
  // The new view renders no web view until its own cookies are set, which waits for the clearing.
  expect(getWebView()).toBeUndefined();
  await act(async () => finishClearing());
  expect(getWebView()).toBeDefined();
});
