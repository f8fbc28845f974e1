import { startApplication } from '../../../../testing/application';
import { openRoutes } from '../../../../testing/routes';
import { store } from '@/App/store/handle';
import { UserManager } from '@/App/store/singletons/userManager';
import { emptyLoggedInUser } from '@/App/store/slices/user';
import { userPreferencesCreators } from '@/App/store/slices/userPreferences';
import { onNavigationStateChange } from './onNavigationStateChange';

const settled = () => new Promise(resolve => setTimeout(resolve));

test('a referral is registered once, however quickly screens follow each other', async () => {
  await startApplication();
  await openRoutes('Home');
  const resource = { id: 'p1', telecom: [{ system: 'email', value: 'mariam@example.com' }] };
  const user = { ...emptyLoggedInUser, userId: 'p1', userProfileList: [{ resource }] as never };
  store.dispatch(userPreferencesCreators.setLoggedInUserData(user));
  const manager = UserManager.getInstance();
  manager.setReferrerCode('FRIEND');

  const sent: any[] = [];
  jest.spyOn(store, 'dispatch').mockImplementation(command => sent.push(command));
  onNavigationStateChange();
  onNavigationStateChange();
  expect(sent).toHaveLength(1);
  expect(sent[0].data.params).toMatchObject({
    userId: 'p1',
    email: 'mariam@example.com',
    referralCode: 'FRIEND',
  });

  sent[0].data.onFailure({});
  await settled();
  onNavigationStateChange();
  sent[1].data.onSuccess({});
  await settled();
  expect(manager.getReferrerCode()).toBe('');
  onNavigationStateChange();
  expect(sent).toHaveLength(2);
});
