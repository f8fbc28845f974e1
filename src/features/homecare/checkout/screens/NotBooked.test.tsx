import { act, screen } from '@testing-library/react-native';
import { openInHome } from '@/base/navigation/home';
import { navigationRef } from '@/base/navigation/ref';
import type { Routes } from '@/base/navigation/routes';
import { startApplication } from '../../../../../testing/application';
import { homecareScreens } from '../../../../../testing/care';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press } from '../../../../../testing/userActions';

test.each<[string, Routes['OrderFailed'], string, string]>([
  ['a failed payment', undefined, 'The payment didn’t go through', 'Try again'],
  ['a failed booking', { isOrderFailed: true }, 'Your booking didn’t go through', 'Go to home'],
])('pages outside this repository can show that there was %s', async (_, params, title, buttonTitle) => {
  await startApplication();
  await renderScreens(homecareScreens);
  await act(() => openInHome('OrderFailed', params));
  await screen.findByText(title);
  await press(buttonTitle);
  expect(navigationRef.getCurrentRoute()?.name).toBe('home');
});
