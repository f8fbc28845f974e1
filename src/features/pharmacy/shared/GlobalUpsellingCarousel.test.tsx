import { screen } from '@testing-library/react-native';
import { startApplication } from '../../../../testing/application';
import { pass } from '../../../../testing/clock';
import { drawScreens } from '../../../../testing/screens';
import { setUserZone } from '@/base/helpers/zones';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { ensureGuestToken } from '@/server/session/guestToken';
import { GlobalUpsellingCarousel } from './GlobalUpsellingCarousel';

test.each([
  ['a visit has products alone', ['Dermatology'] as const, 0],
  ['any other page has the banners too', undefined, 1],
])('the page of %s', async (_, visit, banners) => {
  await startApplication();
  await ensureGuestToken();
  setUserZone({ data: ['DXB'] });
  const page = { screen_name: 'a page' };
  const Page = () => <GlobalUpsellingCarousel topic="Dermatology" page={page} visit={visit} />;
  await drawScreens([{ name: 'TabBar', component: Page } as ScreenEntry]);
  await pass(1000);
  expect(screen.getByText('For your skin')).toBeOnTheScreen();
  expect(screen.getAllByRole('link', { name: /^Lumeyra/ }).length).toBeGreaterThan(0);
  expect(screen.queryAllByRole('link', { name: /^Ready for the sun/ })).toHaveLength(banners);
});
