/*
 * Checks that "Cancel" in the sign-in prompt also drops the product that the guest wanted to keep.
 * The prompt is rendered directly as a screen, without the container.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { signInForProduct, wishJourney } from '@/features/pharmacy/shared/productJourney';
import { startApplication } from '../../../../testing/application';
import { renderScreens } from '../../../../testing/renderScreens';
import { LoginPrompt } from './LoginPrompt';

test('the product for which a guest declines to sign in isn’t kept for the next user', async () => {
  await startApplication();
  await renderScreens([{ name: 'TabBar', component: LoginPrompt } as ScreenEntry]);
  // Leaves a pending wish, which the next line confirms. Without it, the last check would pass
  // even if "Cancel" did nothing.
  signInForProduct('21331', 'keep');
  expect(wishJourney.isPending()).toBe(true);
  await fireEvent.press(screen.getByRole('button', { name: 'Cancel' }));
  expect(wishJourney.isPending()).toBe(false);
});
