import { screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { App_Common_Configs, AppDefaultConfigFlags } from '@/base/helpers/flagsAppCommon';
import { navigationRef } from '@/base/navigation/ref';
import { UserManager } from '@/base/store/singletons/userManager';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { ensureGuestToken } from '@/server/session/guestToken';
import { startApplication } from '../../../../testing/application';
import { changeResponses } from '../../../../testing/changeResponses';
import { advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { press } from '../../../../testing/userActions';
import { landingPage } from '../routes';

jest.unmock('@/base/texts/preventLineBreaks');
jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

/** All elements count as in view. */
const { measureInWindow } = (View as unknown as { prototype: Record<string, jest.Mock> }).prototype;
measureInWindow!.mockImplementation(answer => answer(0, 0, 300, 100));

const reported = (event: string) =>
  recordedEvents('appAnalytics')
    .filter(({ args }) => args[0] === event)
    .map(({ args }) => args[1]);

/** Waits in steps, so that React can draw in between. */
async function wait(seconds: number) {
  for (let step = 0; step < seconds * 2; step++) await advanceClock(500);
}

beforeEach(async () => {
  await startApplication();
  await ensureGuestToken();
  App_Common_Configs.APP_CONFIG_FLAGS = AppDefaultConfigFlags.AE;
  UserManager.getInstance().setSplashProcessed(true);
  forgetRecordedEvents();
});

const openPage = (lp: string, ...otherScreens: object[]) =>
  renderScreens([
    { ...landingPage, initialParams: { lp, screen_name: 'landing' } },
    ...otherScreens,
  ] as never);

test('a landing page opens the next one and returns, and reports visible banners once per visit', async () => {
  await openPage('heart');
  await wait(10);
  expect(screen.getByRole('header', { name: 'A healthy heart' })).toBeOnTheScreen();
  const bannerImpression = expect.objectContaining({
    screen_name: 'landing',
    banner_name: 'Hero Banner',
    banner_id: 'pressure',
    banner_position: 1,
  });
  expect(reported('banner_impression')).toEqual([bannerImpression]);

  await press('See our doctors, Know your numbers', 'link');
  await wait(2);
  expect(reported('info_card_click')).toEqual([expect.objectContaining({ card_name: 'Know your numbers' })]);
  expect(screen.getByRole('header', { name: 'Doctors' })).toBeOnTheScreen();

  await press('Back');
  forgetRecordedEvents();
  await wait(10);
  expect(screen.getByRole('header', { name: 'A healthy heart' })).toBeOnTheScreen();
  expect(reported('banner_impression')).toEqual([bannerImpression]);
});

test('the search looks first in the section from which it was opened', async () => {
  const GlobalSearchView = () => null;
  await openPage('teleconsultation', { name: 'GlobalSearchView', component: GlobalSearchView });
  await wait(2);
  await press('Search doctors and clinics');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'GlobalSearchView',
    params: { moduleType: 'TeleConsultation', eventScreenName: 'landing' },
  });
  expect(reported('search_bar_click')).toEqual([
    expect.objectContaining({ pellio_category: 'teleconsultation' }),
  ]);
});

test('in the Arabic titles of pages, tiles and quick links, the offer "2+1" isn’t shown as "1+2"', async () => {
  const title = 'عروض 2+1';
  const components = ['grid.three-in-one', 'block.quick-links'].map(kind => ({
    __component: kind,
    media: [{ title }],
  }));
  changeResponses('landing-pages', () => ({ data: { title, sections: [{ components }] } }));
  await openPage('heart');
  await wait(2);
  expect(screen.getAllByText('عروض \u200f\u20662+1\u2069')).toHaveLength(3);
});
