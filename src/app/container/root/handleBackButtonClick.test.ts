import { startApplication } from '../../../../testing/application';
import { tabsWithHomeScreens } from '../../../../testing/booking';
import { advanceClock } from '../../../../testing/clock';
import { openRouteNames, openRoutes } from '../../../../testing/routes';
import { renderScreens } from '../../../../testing/renderScreens';
import { navigationRef } from '@/base/navigation/ref';
import { backButton } from '@/platform/backButton';
import { askToPressAgain } from './askToPressAgain';
import { handleBackButtonClick } from './handleBackButtonClick';

jest.mock('./askToPressAgain');

const Nothing = () => null;

test('on a main tab only a second press within two seconds leaves the application', async () => {
  const exit = jest.spyOn(backButton, 'exit').mockReturnValue();
  await openRoutes('Pharmacy');
  const outcomes = [0, 2100, 1900].map(pause => {
    jest.advanceTimersByTime(pause);
    handleBackButtonClick();
    return [jest.mocked(askToPressAgain).mock.calls.length, exit.mock.calls.length];
  });
  expect(outcomes).toEqual([
    [1, 0],
    [2, 0],
    [2, 1],
  ]);
});

test('elsewhere it leads back, and home from a screen that a link has opened alone', async () => {
  await openRoutes('HtmlLandingPage', 'DoctorListing', 'TabBar');
  navigationRef.navigate('DoctorListing', { profileId: undefined });
  handleBackButtonClick();
  expect(openRouteNames()).toEqual(['HtmlLandingPage']);
  handleBackButtonClick();
  expect(openRouteNames()).toEqual(['TabBar']);
});

test('it leads home from a page that stands alone in its tab, and asks there', async () => {
  await startApplication();
  await renderScreens([tabsWithHomeScreens([{ name: 'HCLandingPage', component: Nothing }])]);
  const alone = { screen: 'Home', params: { screen: 'HCLandingPage' } };
  navigationRef.reset({ index: 0, routes: [{ name: 'TabBar', params: alone }] });
  await advanceClock(500);
  expect(navigationRef.getCurrentRoute()?.name).toBe('HCLandingPage');
  jest.mocked(askToPressAgain).mockClear();
  handleBackButtonClick();
  // Its first page isn't there yet.
  expect(navigationRef.getCurrentRoute()?.name).toBe('TabBar');
  await advanceClock(500);
  expect(navigationRef.getCurrentRoute()?.name).toBe('home');
  expect(askToPressAgain).not.toHaveBeenCalled();
  handleBackButtonClick();
  expect(askToPressAgain).toHaveBeenCalledTimes(1);
});
