/*
 * Checks that `openHome` clears both levels of the navigation: a page above the tab bar, and a
 * page opened inside the home tab.
 */
import { startApplication } from '../../../testing/application';
import { tabsWithHomeScreens } from '../../../testing/booking';
import { advanceClock } from '../../../testing/clock';
import { renderScreens } from '../../../testing/renderScreens';
import type { ScreenEntry } from './createStack';
import { openHome } from './home';
import { navigationRef } from './ref';

const Page = () => null;
const [pharmacy, prescription] = ['Pharmacy', 'RxSuccessful'].map(
  name => ({ name, component: Page }) as ScreenEntry,
);

test('openHome opens the first page of the home tab, and leaves nothing to go back to', async () => {
  await startApplication();
  await renderScreens([tabsWithHomeScreens([pharmacy!]), prescription!]);
  navigationRef.navigate('TabBar', { screen: 'Home', params: { screen: 'Pharmacy' } });
  await advanceClock(500);
  // The second round repeats the same request, which the navigation would ignore if
  // `getFirstScreen` reused its parameter object.
  for (const _attempt of ['at first', 'once more']) {
    navigationRef.navigate('RxSuccessful' as never);
    await advanceClock(500);
    openHome();
    await advanceClock(500);
    expect([navigationRef.getCurrentRoute()?.name, navigationRef.canGoBack()]).toEqual(['home', false]);
    // Puts Pharmacy back into the home tab, so that the next round has a page to close there too.
    navigationRef.navigate('TabBar', { screen: 'Home', params: { screen: 'Pharmacy' } });
    await advanceClock(500);
  }
});
