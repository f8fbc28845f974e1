import { navigationRef } from '@/base/navigation/ref';
import { backButton } from '@/platform/backButton';
import { startApplication } from '../../../../testing/application';
import { tabsWithHomeScreens } from '../../../../testing/booking';
import { advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { openRouteNames, openRoutes } from '../../../../testing/routes';
import { askToPressAgain } from './askToPressAgain';
import { handleBackButtonClick } from './handleBackButtonClick';

jest.mock('./askToPressAgain');

const EmptyScreen = () => null;

test('on a main tab, the app closes only after a second press within two seconds', async () => {
  const exit = jest.spyOn(backButton, 'exit').mockReturnValue();
  await openRoutes('Pharmacy');
  const outcomes = [0, 2100, 1900].map(delayMs => {
    jest.advanceTimersByTime(delayMs);
    handleBackButtonClick();
    return [jest.mocked(askToPressAgain).mock.calls.length, exit.mock.calls.length];
  });
  expect(outcomes).toEqual([
    [1, 0],
    [2, 0],
    [2, 1],
  ]);
});

test('on other screens the button goes back, and home from a screen that a link has opened', async () => {
  await openRoutes('HtmlLandingPage', 'DoctorListing', 'TabBar');
  navigationRef.navigate('DoctorListing', { profileId: undefined });
  handleBackButtonClick();
  expect(openRouteNames()).toEqual(['HtmlLandingPage']);
  handleBackButtonClick();
  expect(openRouteNames()).toEqual(['TabBar']);
});

test('the button goes home from the only page in a tab, and asks for a second press there', async () => {
  await startApplication();
  await renderScreens([tabsWithHomeScreens([{ name: 'HCLandingPage', component: EmptyScreen }])]);
  const params = { screen: 'Home', params: { screen: 'HCLandingPage' } };
  navigationRef.reset({ index: 0, routes: [{ name: 'TabBar', params }] });
  await advanceClock(500);
  expect(navigationRef.getCurrentRoute()?.name).toBe('HCLandingPage');
  jest.mocked(askToPressAgain).mockClear();
  handleBackButtonClick();
  // The home page isn't loaded yet.
  expect(navigationRef.getCurrentRoute()?.name).toBe('TabBar');
  await advanceClock(500);
  expect(navigationRef.getCurrentRoute()?.name).toBe('home');
  expect(askToPressAgain).not.toHaveBeenCalled();
  handleBackButtonClick();
  expect(askToPressAgain).toHaveBeenCalledTimes(1);
});
