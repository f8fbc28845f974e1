import { UserManager } from '@/base/store/singletons/userManager';
import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { openRoutes } from '../../../../testing/routes';
import { onNavigationStateChange } from './onNavigationStateChange';

test('a referral is registered once, however quickly the screens change', async () => {
  const { gateway, sent } = await startApplication();
  await openRoutes('TabBar');
  await signIn('501000000');
  const manager = UserManager.getInstance();
  manager.setReferrerCode('HAMAD50');

  /** Changes the screen twice in a row, and returns how many requests have registered the referral. */
  async function changeScreens() {
    const countBefore = sent.length;
    onNavigationStateChange();
    onNavigationStateChange();
    await advanceClock(100);
    return sent.slice(countBefore).filter(line => line.endsWith('/referred')).length;
  }
  for (const status of [500, 429]) {
    gateway.simulatedFailures.push({ path: 'referred', mode: 'fail', status, times: 1, ms: 0 });
    expect([await changeScreens(), manager.getReferrerCode()]).toEqual([1, 'HAMAD50']);
  }
  expect([await changeScreens(), manager.getReferrerCode()]).toEqual([1, '']);
  expect(await changeScreens()).toBe(0);

  // A refused code isn't sent again with the next screen.
  for (const status of [404, 409]) {
    manager.setReferrerCode('USED UP');
    gateway.simulatedFailures.push({ path: 'referred', mode: 'fail', status, times: 1, ms: 0 });
    expect([await changeScreens(), manager.getReferrerCode()]).toEqual([1, '']);
  }
  expect(gateway.state.referredBy.map(({ code }) => code)).toEqual(['HAMAD50']);
});
