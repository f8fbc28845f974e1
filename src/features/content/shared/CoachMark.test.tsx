import { act, render, screen } from '@testing-library/react-native';
import { AppProviders } from '@/app/start/AppProviders';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { press } from '../../../../testing/userActions';
import { CoachMark } from './CoachMark';

it('the app shows its introduction once, as soon as the flag service has one', async () => {
  const { gateway } = await startApplication();
  const open = async () => {
    await render(<CoachMark />, { wrapper: AppProviders });
    await advanceClock(100);
  };
  await open();
  expect(screen.queryByRole('header')).toBeNull();

  const value = JSON.stringify({ coachMark: { en: { title: 'New: your family' } } });
  gateway.state.flags.app_common = { enabled: true, value };
  await act(async () => void (await fetchFlagsFor('phone-1', 'AE')));
  await advanceClock(100);
  expect(screen.getByRole('header', { name: 'New: your family' })).toBeOnTheScreen();
  await press('Close');
  expect(screen.queryByRole('header')).toBeNull();

  await open();
  expect(screen.queryByRole('header')).toBeNull();
});
