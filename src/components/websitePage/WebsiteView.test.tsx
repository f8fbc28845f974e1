import { fireEvent, render, screen } from '@testing-library/react-native';
import { settings } from '@/platform/settings';
import { WebsiteView } from './WebsiteView';

// The phone's own view of web pages, whatever it makes of what it is given.
const view = () => screen.container.queryAll(({ type }) => type === 'RNCWebView')[0]!;
const page = `${settings.websiteAE}room`;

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
