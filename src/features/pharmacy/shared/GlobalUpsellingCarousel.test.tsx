/*
 * Renders the carousel as the one screen of a started application and checks what it shows and
 * which analytics events it records. The tests run on a controlled clock, and a mocked
 * `measureInWindow` decides whether the product row counts as seen. Each test sets up the
 * application, a guest token and a zone before it renders.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { setUserZone } from '@/base/helpers/zones';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { ensureGuestToken } from '@/server/session/guestToken';
import { startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { getAnalyticsPage } from './analyticsContext';
import { GlobalUpsellingCarousel } from './GlobalUpsellingCarousel';

/**
 * The cast reaches the mock on the prototype, which the types of `View` don't declare.
 */
const { measureInWindow } = (View as unknown as { prototype: Record<string, jest.Mock> }).prototype;

test.each([
  ['the page of a visit shows only products', { speciality: 'Dermatology' }, 0],
  ['another page also shows the banners', undefined, 1],
])('%s', async (_, visit, banners) => {
  await startApplication();
  await ensureGuestToken();
  setUserZone({ data: ['DXB'] });
  const page = { screen_name: 'a page' };
  const Page = () => (
    <GlobalUpsellingCarousel requestParam={{ key: 'dermatology' }} page={page} visit={visit} />
  );
  await renderScreens([{ name: 'TabBar', component: Page } as ScreenEntry]);
  await advanceClock(1000);
  expect(screen.getByText('For your skin')).toBeOnTheScreen();
  expect(screen.getAllByRole('link', { name: /^Lumeyra/ }).length).toBeGreaterThan(0);
  // `queryAllByRole` returns an empty list where `getAllByRole` would throw, and the case with a
  // visit expects 0 banners.
  const shownBanners = screen.queryAllByRole('link', { name: /^Ready for the sun/ });
  expect(shownBanners).toHaveLength(banners);
  const seen = () => recordedEvents('appAnalytics').filter(({ args: [name] }) => name === 'view_item_list');
  expect(seen()).toEqual([]);
  // The user scrolls to the products, and stays there.
  measureInWindow!.mockImplementation(answer => answer(0, 0, 300, 100));
  // The row stays in view for six seconds, yet just one event may come of it.
  await advanceClock(6000);
  expect(seen()).toHaveLength(1);
  // The mock is shared through the prototype, so the position set above would otherwise reach the
  // next test.
  measureInWindow!.mockReset();
  forgetRecordedEvents();
  for (const banner of shownBanners) await fireEvent.press(banner);
  const clicks = recordedEvents('appAnalytics').filter(({ args: [name] }) => name === 'banner_click');
  // With a visit both lists are empty, so this also checks that no click was recorded.
  expect(clicks.map(({ args }) => args[1])).toMatchObject(
    shownBanners.map(() => ({ banner_name: 'cross module component', banner_id: expect.any(Number) })),
  );
});

test('a product that is added before its row was seen is reported with its position and its page', async () => {
  await startApplication();
  await ensureGuestToken();
  setUserZone({ data: ['DXB'] });
  const page = getAnalyticsPage({ dynamic_props: { page_id: 'dermatology' } });
  const Page = () => <GlobalUpsellingCarousel requestParam={{ key: 'dermatology' }} page={page} />;
  await renderScreens([{ name: 'TabBar', component: Page } as ScreenEntry]);
  await advanceClock(1000);
  forgetRecordedEvents();
  // Index 1 is the second product, which the event has to report as `index: 1`, counted from zero.
  await fireEvent.press(screen.getAllByRole('button', { name: /^Add .* to the cart$/ })[1]!);
  await advanceClock(1000);
  const added = recordedEvents('appAnalytics').find(({ args: [name] }) => name === 'add_to_cart');
  expect(added!.args[1]).toMatchObject({ page_id: 'dermatology', items: [{ index: 1 }] });
});
