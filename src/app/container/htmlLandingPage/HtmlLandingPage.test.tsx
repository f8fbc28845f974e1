import type { WebViewMessageEvent, WebViewProps } from 'react-native-webview';
import type { ShouldStartLoadRequest } from 'react-native-webview/lib/WebViewTypes';
import { render, screen, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { DeepLink } from '@/server/links/deepLink';
import { settings } from '@/platform/settings';
import { AppProviders } from '@/app/start/AppProviders';
import { HtmlLandingPage } from './HtmlLandingPage';

jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));

const page = `${settings.websiteAE}online-pharmacy/html/lp/summer`;
const show = (url: string, title: string | null = 'summer_sale of_2026') =>
  render(
    <AppProviders>
      <HtmlLandingPage route={{ params: { url, title: title! } }} />
    </AppProviders>,
  );
const webView = () => screen.root!.queryAll(({ type }) => type === 'WebView')[0];

test('a page of the website opens screens of the application, and others in the browser', async () => {
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue();
  const handle = jest.spyOn(DeepLink.getInstance(), 'handleDeeplinks').mockResolvedValue();
  await show(page);
  expect(screen.getByRole('header')).toHaveTextContent('Summer Sale Of 2026');
  const { source, onMessage, onShouldStartLoadWithRequest: mayLoad } = webView()!.props as WebViewProps;
  expect(source).toEqual({ uri: `${page}?language=en` });

  const say = (message: object) => onMessage!({ nativeEvent: message } as WebViewMessageEvent);
  say({ url: page, data: 'pellio://core/home' });
  say({ url: page, data: '{"event":"scroll"}' });
  say({ url: 'https://other.example/', data: 'pellio://core/settings' });
  const places = [
    { url: `${page}2` },
    { url: 'https://other.example/' },
    { url: 'https://ads.example/', mainDocumentURL: page },
  ];
  expect(places.map(place => mayLoad!(place as ShouldStartLoadRequest))).toEqual([true, false, true]);
  await waitFor(() => expect(openURL.mock.calls).toEqual([['https://other.example/']]));
  expect(handle.mock.calls.map(([, { link }]) => link)).toEqual(['pellio://core/home']);
});

test('a page without a title is shown, too', async () => {
  await show(page, null);
  expect(webView()).toBeDefined();
});

test.each([
  'https://other.example/',
  `https://other.example/${page}`,
  'javascript:alert(1)',
  '',
  // The application's own place on the same host.
  new URL('/', page).href,
  `${settings.websiteAE}../%2E%2e/settings`,
])('the page "%s" is not shown as one of ours', async url => {
  await show(url);
  expect(webView()).toBeUndefined();
  expect(screen.getByText('We couldn’t load this')).toBeOnTheScreen();
});
