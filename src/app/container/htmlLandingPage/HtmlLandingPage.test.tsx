import { act, render, screen, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';
import type { WebViewMessageEvent, WebViewProps } from 'react-native-webview';
import type { ShouldStartLoadRequest } from 'react-native-webview/lib/WebViewTypes';
import { AppProviders } from '@/app/start/AppProviders';
import { settings } from '@/platform/settings';
import { DeepLink } from '@/server/links/deepLink';
import { HtmlLandingPage } from './HtmlLandingPage';

jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));

const page = `${settings.websiteAE}online-pharmacy/html/lp/summer`;
const renderPage = (url: string, title: string | null = 'summer_sale of_2026') =>
  render(
    <AppProviders>
      <HtmlLandingPage route={{ params: { url, title: title! } }} />
    </AppProviders>,
  );
const findWebView = () => screen.root!.queryAll(({ type }) => type === 'WebView')[0];

test('a page of the group’s website opens screens of the app, and other websites in the browser', async () => {
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue();
  const handleDeeplinks = jest.spyOn(DeepLink.getInstance(), 'handleDeeplinks').mockResolvedValue();
  await renderPage(page);
  expect(screen.getByRole('header')).toHaveTextContent('Summer Sale Of 2026');
  const { source, onMessage, onShouldStartLoadWithRequest: mayLoad } = findWebView()!.props as WebViewProps;
  expect(source).toEqual({ uri: `${page}?language=en` });

  const sendMessage = (message: object) => onMessage!({ nativeEvent: message } as WebViewMessageEvent);
  sendMessage({ url: page, data: 'pellio://core/home' });
  sendMessage({ url: page, data: '{"event":"scroll"}' });
  sendMessage({ url: 'https://other.example/', data: 'pellio://core/settings' });
  const requests = [
    { url: `${page}2` },
    { url: 'https://other.example/' },
    { url: 'https://ads.example/', mainDocumentURL: page },
  ];
  expect(requests.map(request => mayLoad!(request as ShouldStartLoadRequest))).toEqual([true, false, true]);
  await waitFor(() => expect(openURL.mock.calls).toEqual([['https://other.example/']]));
  expect(handleDeeplinks.mock.calls.map(([, { link }]) => link)).toEqual(['pellio://core/home']);
});

test.each([
  ['online-pharmacy/searchresult?text=vitamin c', ['online-pharmacy/searchresult?text=vitamin%20c']],
  [`${settings.websiteAE}p/children's syrup`, [`${settings.websiteAE}p/children's%20syrup`]],
  ['core/home', ['core/home']],
  ['The page is ready', []],
  ['Ready? Then begin: https://pellio.example/', []],
  ['3/4 pictures are loaded', []],
  ['javascript:alert("a b")', []],
  ['{"link":"core/home"}', []],
  ['["core/home"]', []],
  ['"core/home"', []],
])('the message %s opens the links %j', async (data, links) => {
  const handleDeeplinks = jest.spyOn(DeepLink.getInstance(), 'handleDeeplinks').mockResolvedValue();
  handleDeeplinks.mockClear();
  await renderPage(page);
  const { onMessage } = findWebView()!.props as WebViewProps;
  onMessage!({ nativeEvent: { url: page, data } } as WebViewMessageEvent);
  await act(async () => {});
  expect(handleDeeplinks.mock.calls.map(([, { link }]) => link)).toEqual(links);
});

test('a page without a title is shown as well', async () => {
  await renderPage(page, null);
  expect(findWebView()).toBeDefined();
});

test.each([
  'https://other.example/',
  `https://other.example/${page}`,
  'javascript:alert(1)',
  '',
  // Here the same host serves the app itself.
  new URL('/', page).href,
  `${settings.websiteAE}../%2E%2e/settings`,
])('the page "%s" isn’t shown, since it doesn’t belong to the website', async url => {
  await renderPage(url);
  expect(findWebView()).toBeUndefined();
  expect(screen.getByText('We couldn’t load this')).toBeOnTheScreen();
});
