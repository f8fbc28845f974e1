/*
 * Follows a user through screens that fail to render, with the real fallbacks and a small stack of
 * two screens. The same component, `Cart`, is used as a screen and as a section of the home page,
 * since the two must fail differently: a screen shows a fallback, a section just disappears. The
 * steps build on each other, so their order matters.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, render, screen, userEvent } from '@testing-library/react-native';
import { Text } from 'react-native';
import { createStack } from '@/base/navigation/createStack';
import { ScreenStates, hiddenWhileLoading, lazyComponent } from '@/base/navigation/lazyComponent';
import { navigationRef } from '@/base/navigation/ref';
import { persistor } from '@/base/store/store';
import { restartApplication } from '@/platform/restart';
import { addItemToCache, getCacheItem } from '@/server/network/memoryCache';
import { screenStates } from './screenStates';

jest.mock('@/base/analytics/globalError');
jest.mock('@/platform/restart', () => ({ restartApplication: jest.fn() }));

/**
 * Read at each render of `Cart`, so the test can repair the screen while its fallback is visible.
 */
let isBroken = true;
function Cart() {
  if (isBroken) throw new Error('No such product');
  return <Text>Your cart</Text>;
}
const Notices = lazyComponent(async () => Cart, hiddenWhileLoading);
const Home = () => (
  <>
    <Text>Home page</Text>
    <Notices />
  </>
);
const Stack = createStack([
  { name: 'TabBar', component: Home },
  { name: 'Cart', component: Cart },
]);

test('a screen that can’t be rendered offers ways out, and all others still work', async () => {
  // React also writes the error to the console.
  jest.spyOn(console, 'error').mockReturnValue();
  const forgetAnswers = jest.spyOn(persistor, 'forgetAnswers').mockReturnValue();
  const user = userEvent.setup();
  // The container needs `navigationRef`, because the fallback asks it whether there is a page to
  // go back to.
  await render(
    <ScreenStates value={screenStates}>
      <NavigationContainer ref={navigationRef as never}>
        <Stack />
      </NavigationContainer>
    </ScreenStates>,
  );
  // Only the broken section of the page is missing.
  expect(await screen.findByText('Home page')).toBeOnTheScreen();
  expect(screen.queryByText('This page couldn’t be shown')).toBeNull();

  // The cast only satisfies the types, which don't know the route "Cart" of this test.
  const openCart = () => act(() => navigationRef.navigate('Cart' as 'TabBar'));
  await openCart();
  expect(screen.getByText('This page couldn’t be shown')).toBeOnTheScreen();
  await user.press(screen.getByRole('button', { name: 'Back' }));
  expect(screen.getByText('Home page')).toBeOnTheScreen();

  await openCart();
  // The first retry has to empty the memory cache, in case a stored answer caused the error.
  // `Cart` still throws after it, so the button changes from "Try again" to "Go to home".
  addItemToCache('cart', 'a damaged answer');
  await user.press(screen.getByRole('button', { name: 'Try again' }));
  expect(getCacheItem('cart')).toBeUndefined();
  await user.press(screen.getByRole('button', { name: 'Go to home' }));
  expect([forgetAnswers.mock.calls.length, jest.mocked(restartApplication).mock.calls.length]).toEqual([
    1, 1,
  ]);

  // The restart is a mock, so the broken screen is still there. Opening it anew starts with a
  // retry count of zero, and "Try again" is offered once more.
  await user.press(screen.getByRole('button', { name: 'Back' }));
  await openCart();
  isBroken = false;
  await user.press(screen.getByRole('button', { name: 'Try again' }));
  expect(screen.getByText('Your cart')).toBeOnTheScreen();
});
