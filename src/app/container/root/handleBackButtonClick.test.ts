import { openNow, openRoutes } from '../../../../testing/routes';
import { navigationRef } from '@/base/navigation/ref';
import { backButton } from '@/platform/backButton';
import { askToPressAgain } from './askToPressAgain';
import { handleBackButtonClick } from './handleBackButtonClick';

jest.mock('./askToPressAgain');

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
  expect(openNow()).toEqual(['HtmlLandingPage']);
  handleBackButtonClick();
  expect(openNow()).toEqual(['TabBar']);
});
