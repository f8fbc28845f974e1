/*
 * Renders a component that always throws inside `CrashBoundary`, and checks the single report and
 * what the button of the crash screen does.
 */
import { render, screen, userEvent } from '@testing-library/react-native';
import { analyticsGlobalError } from '@/base/analytics/globalError';
import { processValues } from '@/base/store/singletons/processValues';
import { persistor } from '@/base/store/store';
import { restartApplication } from '@/platform/restart';
import { CrashBoundary } from './CrashBoundary';

jest.mock('@/base/analytics/globalError');
// A real restart would end the test run's app, so only the call is counted.
jest.mock('@/platform/restart', () => ({ restartApplication: jest.fn() }));

test('a rendering error is reported, and the user can restart the app', async () => {
  // React also writes the error to the console.
  jest.spyOn(console, 'error').mockReturnValue();
  // The crash screen takes the screen name of its report from here.
  processValues.lastActiveRoute = 'MyCart';
  const forgetAnswers = jest.spyOn(persistor, 'forgetAnswers').mockReturnValue();
  function Broken(): never {
    throw new Error('No such product');
  }
  await render(
    <CrashBoundary>
      <Broken />
    </CrashBoundary>,
  );
  const report = { error: 'No such product', err_type: 'javascript', screen_name: 'MyCart' };
  // Compares the whole list of calls, so a second report of the same error would fail the test.
  expect(jest.mocked(analyticsGlobalError).mock.calls).toEqual([[report]]);
  await userEvent.press(screen.getByRole('button', { name: 'Go to home' }));
  expect(forgetAnswers).toHaveBeenCalledTimes(1);
  expect(restartApplication).toHaveBeenCalledTimes(1);
});
