import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Linking } from 'react-native';
import answers from 'react-native-webview/lib/NativeRNCWebViewModule';
import { WebPage } from '.';

afterEach(() => void jest.clearAllMocks());

test.each([
  ['https://bank.example/pay', true, undefined],
  ['about:blank', true, undefined],
  ['tel:+97180012345', false, 'tel:+97180012345'],
  ['mybank://pay?id=7', false, 'mybank://pay?id=7'],
  ['intent://pay?id=7#Intent;scheme=mybank;package=com.bank;end', false, 'mybank://pay?id=7'],
  ['intent://a/b#Intent;scheme=file;end', false, undefined],
  ['javascript:alert(1)', false, undefined],
])('the page loads %s: %s; the phone opens %s', async (url, isLoadedInPage, openedUrl) => {
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue();
  const sendAnswer = jest.spyOn(answers, 'shouldStartLoadWithLockIdentifier');
  await render(<WebPage testID="page" source={{ uri: 'https://pellio.example/' }} />);
  await fireEvent(screen.getByTestId('page'), 'shouldStartLoadWithRequest', {
    nativeEvent: { url, lockIdentifier: 1 },
  });
  expect(sendAnswer.mock.calls.map(([isLoaded]) => isLoaded as unknown)).toEqual([isLoadedInPage]);
  expect(openURL.mock.calls).toEqual(openedUrl ? [[openedUrl]] : []);
});

test('if the phone ends the process of the page, a new view opens the page again, but only once', async () => {
  await render(<WebPage testID="page" source={{ uri: 'https://pellio.example/' }} />);
  const view = screen.getByTestId('page');
  const { onContentProcessDidTerminate } = view.props;
  await act(() => onContentProcessDidTerminate({}));
  const newView = screen.getByTestId('page');
  expect(newView).not.toBe(view);
  expect(newView.props.newSource.uri).toBe('https://pellio.example/');
  // The first view reports its end again when it's removed.
  await act(() => onContentProcessDidTerminate({}));
  expect(screen.getByTestId('page')).toBe(newView);
});
