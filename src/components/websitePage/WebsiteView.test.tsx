import CookieManager from '@preeternal/react-native-cookie-manager';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { settings } from '@/platform/settings';
import { WebsiteView } from './WebsiteView';

// The phone's own view of web pages, whatever it makes of what it is given.
const view = () => screen.container.queryAll(({ type }) => type === 'RNCWebView')[0]!;
const page = `${settings.websiteAE}room`;
const { origin } = new URL(page);

test('a page has a sign while it is loaded, and can be tried again when that has failed', async () => {
  await render(<WebsiteView url={page} onMessage={() => {}} />);
  screen.getByRole('progressbar');
  expect(view().props).toMatchObject({
    allowsInlineMediaPlayback: true,
    mediaPlaybackRequiresUserAction: false,
    mediaCapturePermissionGrantType: 'grantIfSameHostElsePrompt',
  });
  const at = { nativeEvent: { url: page }, persist() {}, isDefaultPrevented: () => false };
  await fireEvent(view(), 'loadingError', at);
  await fireEvent.press(screen.getByRole('button'));
  screen.getByRole('progressbar');
  await fireEvent(view(), 'loadingFinish', at);
  expect(screen.queryByRole('progressbar')).toBeNull();
});

test.each([
  ['an iPhone', page, true],
  ['an Android, which tells the origin alone', origin, true],
  ['another site', `${origin}.evil.example`, false],
])('a message is heard from %s: %s', async (_, url, isHeard) => {
  const hear = jest.fn();
  await render(<WebsiteView url={page} onMessage={hear} />);
  await fireEvent(view(), 'message', { nativeEvent: { url, data: 'VIDEO_CALL_END' } });
  expect(hear.mock.calls).toEqual(isHeard ? [['VIDEO_CALL_END']] : []);
});

test('a session ends with its page, and the next one waits for that', async () => {
  const set = jest.spyOn(CookieManager, 'set');
  const session = (value: string) => [{ name: 'kcToken', value, httpOnly: false }];
  const { rerender } = await render(
    <WebsiteView key="call" url={page} session={session('a')} onMessage={() => {}} />,
  );
  let cleared = () => {};
  const clear = jest
    .spyOn(CookieManager, 'clearAllStores')
    .mockReturnValue(new Promise(resolve => (cleared = () => resolve(true))));
  await rerender(<WebsiteView key="call" url={page} session={session('b')} onMessage={() => {}} />);
  expect(set.mock.calls.map(([, { value }]) => value)).toEqual(['a', 'b']);
  expect(clear).not.toHaveBeenCalled();

  await rerender(<WebsiteView key="terms" url={page} onMessage={() => {}} />);
  expect(clear).toHaveBeenCalledTimes(1);
  expect(view()).toBeUndefined();
  await act(async () => cleared());
  expect(view()).toBeDefined();
});
