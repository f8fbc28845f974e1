import { fireEvent, screen } from '@testing-library/react-native';
import { startApplication } from '../../../../testing/application';
import { drawScreens } from '../../../../testing/screens';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { leaveWish, wishJourney } from '@/features/pharmacy/shared/leftWishes';
import { LoginPrompt } from './LoginPrompt';

test('what a guest wanted and then declined to sign in for is nobody else’s wish later', async () => {
  await startApplication();
  await drawScreens([{ name: 'TabBar', component: LoginPrompt } as ScreenEntry]);
  leaveWish('21331', 'keep');
  expect(wishJourney.isPending()).toBe(true);
  await fireEvent.press(screen.getByRole('button', { name: 'Cancel' }));
  expect(wishJourney.isPending()).toBe(false);
});
