import { fireEvent, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { drawScreens } from '../../../../testing/screens';
import { setUserZone } from '@/base/helpers/zones';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/received';
import { ensureGuestToken } from '@/server/session/guestToken';
import { GlobalUpsellingCarousel } from './GlobalUpsellingCarousel';
import { pageOf } from './surroundings';

const { measureInWindow } = (View as unknown as { prototype: Record<string, jest.Mock> }).prototype;

test.each([
  ['a visit has products alone', { speciality: 'Dermatology' }, 0],
  ['any other page has the banners too', undefined, 1],
])('the page of %s', async (_, visit, banners) => {
  await startApplication();
  await ensureGuestToken();
  setUserZone({ data: ['DXB'] });
  const page = { screen_name: 'a page' };
  const Page = () => (
    <GlobalUpsellingCarousel requestParam={{ key: 'dermatology' }} page={page} visit={visit} />
  );
  await drawScreens([{ name: 'TabBar', component: Page } as ScreenEntry]);
  await advanceClock(1000);
  expect(screen.getByText('For your skin')).toBeOnTheScreen();
  expect(screen.getAllByRole('link', { name: /^Lumeyra/ }).length).toBeGreaterThan(0);
  const shown = screen.queryAllByRole('link', { name: /^Ready for the sun/ });
  expect(shown).toHaveLength(banners);
  const seen = () => recordedEvents('appAnalytics').filter(({ given: [name] }) => name === 'view_item_list');
  expect(seen()).toEqual([]);
  // Somebody scrolls to it, and reads on.
  measureInWindow!.mockImplementation(answer => answer(0, 0, 300, 100));
  await advanceClock(6000);
  expect(seen()).toHaveLength(1);
  measureInWindow!.mockReset();
  forgetRecordedEvents();
  for (const banner of shown) await fireEvent.press(banner);
  const told = recordedEvents('appAnalytics').filter(({ given: [name] }) => name === 'banner_click');
  expect(told.map(({ given }) => given[1])).toMatchObject(
    shown.map(() => ({ banner_name: 'cross module component', banner_id: expect.any(Number) })),
  );
});

test('a product that is added before its row was seen is reported with its place there, and with the page', async () => {
  await startApplication();
  await ensureGuestToken();
  setUserZone({ data: ['DXB'] });
  const page = pageOf({ dynamic_props: { page_id: 'dermatology' } });
  const Page = () => <GlobalUpsellingCarousel requestParam={{ key: 'dermatology' }} page={page} />;
  await drawScreens([{ name: 'TabBar', component: Page } as ScreenEntry]);
  await advanceClock(1000);
  forgetRecordedEvents();
  await fireEvent.press(screen.getAllByRole('button', { name: /^Add .* to the cart$/ })[1]!);
  await advanceClock(1000);
  const added = recordedEvents('appAnalytics').find(({ given: [name] }) => name === 'add_to_cart');
  expect(added!.given[1]).toMatchObject({ page_id: 'dermatology', items: [{ index: 1 }] });
});
