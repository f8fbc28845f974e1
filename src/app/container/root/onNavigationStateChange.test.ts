import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { openRoutes } from '../../../../testing/routes';
import { UserManager } from '@/base/store/singletons/userManager';
import { onNavigationStateChange } from './onNavigationStateChange';

test('a referral is registered once, however quickly screens follow each other', async () => {
  const { gateway, sent } = await startApplication();
  await openRoutes('TabBar');
  await signIn('501000000');
  const manager = UserManager.getInstance();
  manager.setReferrerCode('HAMAD50');

  /** Two screens, one right after the other. Says how many registrations that has led to. */
  async function goOn() {
    const before = sent.length;
    onNavigationStateChange();
    onNavigationStateChange();
    await advanceClock(100);
    return sent.slice(before).filter(line => line.endsWith('/referred')).length;
  }
  for (const status of [500, 429]) {
    gateway.simulatedFailures.push({ path: 'referred', mode: 'fail', status, times: 1, ms: 0 });
    expect([await goOn(), manager.getReferrerCode()]).toEqual([1, 'HAMAD50']);
  }
  expect([await goOn(), manager.getReferrerCode()]).toEqual([1, '']);
  expect(await goOn()).toBe(0);

  // A code that is refused isn't sent again at every step.
  for (const status of [404, 409]) {
    manager.setReferrerCode('USED UP');
    gateway.simulatedFailures.push({ path: 'referred', mode: 'fail', status, times: 1, ms: 0 });
    expect([await goOn(), manager.getReferrerCode()]).toEqual([1, '']);
  }
  expect(gateway.state.referredBy.map(({ code }) => code)).toEqual(['HAMAD50']);
});
