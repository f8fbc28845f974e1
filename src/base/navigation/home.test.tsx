import { startApplication } from '../../../testing/application';
import { homeWith } from '../../../testing/booking';
import { advanceClock } from '../../../testing/clock';
import { drawScreens } from '../../../testing/screens';
import type { ScreenEntry } from './createStack';
import { openHome } from './home';
import { navigationRef } from './ref';

const Page = () => null;
const [pharmacy, prescription] = ['Pharmacy', 'RxSuccessful'].map(
  name => ({ name, component: Page }) as ScreenEntry,
);

test('home is the first page, not the one from which somebody has come', async () => {
  await startApplication();
  await drawScreens([homeWith([pharmacy!]), prescription!]);
  navigationRef.navigate('TabBar', { screen: 'Home', params: { screen: 'Pharmacy' } });
  await advanceClock(500);
  for (const _ of ['at first', 'once more']) {
    navigationRef.navigate('RxSuccessful' as never);
    await advanceClock(500);
    openHome();
    await advanceClock(500);
    expect([navigationRef.getCurrentRoute()?.name, navigationRef.canGoBack()]).toEqual(['home', false]);
    navigationRef.navigate('TabBar', { screen: 'Home', params: { screen: 'Pharmacy' } });
    await advanceClock(500);
  }
});
