import { render, screen } from '@testing-library/react-native';
import { Platform, StatusBar } from 'react-native';
import { FocusAwareStatusBarV2 } from './statusBars';

const shown = jest.fn();
beforeEach(() => {
  shown.mockClear();
  jest.replaceProperty(StatusBar, 'currentHeight', 24);
  jest.spyOn(StatusBar, 'pushStackEntry').mockImplementation(bar => shown(bar.barStyle));
  jest.spyOn(StatusBar, 'popStackEntry').mockImplementation(() => {});
});
afterEach(() => jest.restoreAllMocks());

test('on Android the content begins below the dark signs, unless the screen wants it under them', async () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  await render(<FocusAwareStatusBarV2 barStyle="light-content" />);
  expect(shown.mock.calls).toEqual([['dark-content']]);
  expect(screen.root).toHaveStyle({ height: 24 });
  await screen.rerender(<FocusAwareStatusBarV2 showView={false} />);
  expect(screen.toJSON()).toBeNull();
});

test('on an iPhone there is neither bar nor space', async () => {
  jest.replaceProperty(Platform, 'OS', 'ios');
  await render(<FocusAwareStatusBarV2 />);
  expect(shown).not.toHaveBeenCalled();
  expect(screen.toJSON()).toBeNull();
});
