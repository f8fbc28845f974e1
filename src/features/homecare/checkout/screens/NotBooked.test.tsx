import { act, screen } from '@testing-library/react-native';
import { startApplication } from '../../../../../testing/application';
import { careAtHome } from '../../../../../testing/care';
import { press } from '../../../../../testing/person';
import { drawScreens } from '../../../../../testing/screens';
import { openInHome } from '@/base/navigation/home';
import { navigationRef } from '@/base/navigation/ref';
import type { Routes } from '@/base/navigation/routes';

test.each<[string, Routes['OrderFailed'], string, string]>([
  ['a failed payment', undefined, 'The payment didn’t go through', 'Try again'],
  ['a failed booking', { isOrderFailed: true }, 'Your booking didn’t go through', 'Go to home'],
])('pages outside this repository can say that there was %s', async (_, params, title, way) => {
  await startApplication();
  await drawScreens(careAtHome);
  await act(() => openInHome('OrderFailed', params));
  await screen.findByText(title);
  await press(way);
  expect(navigationRef.getCurrentRoute()?.name).toBe('home');
});
