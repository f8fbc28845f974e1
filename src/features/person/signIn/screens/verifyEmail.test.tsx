import { screen, waitFor } from '@testing-library/react-native';
import { App_Common_Configs, AppDefaultConfigFlags } from '@/base/helpers/flagsAppCommon';
import { navigationRef } from '@/base/navigation/ref';
import { UserManager } from '@/base/store/singletons/userManager';
import { ensureGuestToken } from '@/server/session/guestToken';
import { startApplication } from '../../../../../testing/application';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press } from '../../../../../testing/userActions';
import { loginRoutes } from '../routes';

const Home = () => null;
let application: Awaited<ReturnType<typeof startApplication>>;
const getRouteNames = () => navigationRef.getRootState()!.routes.map(({ name }) => name);

beforeAll(async () => {
  application = await startApplication();
  await ensureGuestToken();
  App_Common_Configs.APP_CONFIG_FLAGS = AppDefaultConfigFlags.AE;
  UserManager.getInstance().setSplashProcessed(true);
});
beforeEach(() => renderScreens([{ name: 'TabBar', component: Home }, ...loginRoutes]));
afterEach(() => jest.restoreAllMocks());

test.each([
  [{ verified: true, emailAlreadyVerified: true }, 'Your e-mail address is already verified'],
  [{ verified: true }, 'Your e-mail address is verified'],
])('after the answer %j the button opens the home', async (answer, title) => {
  const fetch = jest.spyOn(application.gateway, 'fetch').mockResolvedValueOnce(Response.json(answer));
  navigationRef.navigate('VerifyEmailViaDeeplink', { code: 'Y29k+ZQ==' });
  expect(await screen.findByText(title)).toBeOnTheScreen();
  expect(fetch.mock.calls[0]![0].url).toContain('code=Y29k%2BZQ%3D%3D');
  await press('Go to home');
  await waitFor(() => expect(getRouteNames()).toEqual(['TabBar']));
});

test.each([
  ['over another screen', () => navigationRef.navigate('VerifyEmailViaDeeplink', { code: 'old' })],
  [
    'as the first screen',
    () =>
      navigationRef.reset({
        index: 0,
        routes: [{ name: 'VerifyEmailViaDeeplink', params: { code: 'old' } }],
      }),
  ],
])('an old link %s leads to the profile, where a guest has to sign in', async (_, open) => {
  open();
  expect(await screen.findByText('This link has expired')).toBeOnTheScreen();
  await press('Go to my profile');
  await waitFor(() => expect(getRouteNames()).toEqual(['TabBar', 'LoginSSO']));
});

test('the button works even if there is no answer', async () => {
  application.setOnline(false);
  navigationRef.navigate('VerifyEmailViaDeeplink', { code: 'any' });
  await press('Go to home');
  application.setOnline(true);
  await waitFor(() => expect(getRouteNames()).toEqual(['TabBar']));
});
