import { act, screen, waitFor } from '@testing-library/react-native';
import { Share } from 'react-native';
import { navigationRef, openRoute } from '@/base/navigation/ref';
import type { RouteName } from '@/base/navigation/routes';
import { restoreValues, restorableValues } from '@/base/navigation/useRestorableState';
import { switchPatient } from '@/features/person/data/family';
import { recordedEvents } from '@/platform/analytics/createAnalyticsService';
import * as clipboard from '@/platform/clipboard';
import { signIn, startApplication } from '../../../../testing/application';
import { renderScreens } from '../../../../testing/renderScreens';
import { press, type, hasFocusedError } from '../../../../testing/userActions';
import { loyaltyScreens, pointsPage } from '../routes';

const Home = () => null;
const homeScreen = { name: 'TabBar' as const, component: Home };

async function open(route: RouteName, mobile = '501000040') {
  const { gateway } = await startApplication();
  await renderScreens([homeScreen, pointsPage, ...loyaltyScreens]);
  await signIn(mobile);
  openRoute(route);
  return gateway;
}

test('a member enters the e-mail address that the programme knows, and then sees points and offers', async () => {
  await open('LoyaltyDashboard');
  await press('Link now');
  await screen.findByText('h***d@example.com');
  await press('Link my membership');
  expect(screen.getByText('Please enter your e-mail address')).toBeOnTheScreen();
  await type('Enter your e-mail address', 'salma@example.com ');
  await press('Link my membership');
  await screen.findByText('The programme knows you by another e-mail address.');
  expect(screen.getByLabelText('Enter your e-mail address').props.value).toBe('salma@example.com');
  expect(screen.getByText('h***d@example.com')).toBeOnTheScreen();
  await type('Enter your e-mail address', 'Hamad@Example.com');
  await press('Link my membership');
  await screen.findByText('640 points');
  await press(/^Your offers/);
  await screen.findByText('20% off vitamins');
  expect(screen.getByLabelText(/^Your membership card: 6279/)).toBeOnTheScreen();
});

test('“Try again” loads the benefits together with the points', async () => {
  const { simulatedFailures } = await open('TabBar');
  simulatedFailures.push({ path: 'loyalty-service', mode: 'fail', status: 503, times: 9, ms: 0 });
  await act(async () => openRoute('LoyaltyDashboard'));
  await screen.findByRole('button', { name: 'Try again' });
  simulatedFailures.length = 0;
  await press('Try again');
  await screen.findByRole('button', { name: 'Link now' });
  expect(await screen.findByText('What you get')).toBeOnTheScreen();
});

test('the points are linked to the account holder, even if another family member is the active patient', async () => {
  const { state } = await open('LoyaltyDashboard');
  await act(async () => switchPatient(state.patients['9715010000401']!));
  await press('Link now');
  await type('Enter your e-mail address', 'hamad@example.com');
  await press('Link my membership');
  await screen.findByText('640 points');
  expect(state.linkedMembers).toEqual(['9715010000400']);
});

test('the user has to answer every question before the points are secured', async () => {
  await open('SecureQuestionner');
  await press('Every week', 'radio');
  await press('Sports', 'checkbox');
  await press('Sports', 'checkbox');
  await press('Submit');
  expect(screen.getAllByText('Please choose an answer')).toHaveLength(1);
  expect(hasFocusedError()).toBe(true);
  await press('Children', 'checkbox');
  expect(screen.queryByText('Please choose an answer')).toBeNull();
  await press('Submit');
  await screen.findByText('Your points are secured');
});

test('after an expired session the answers are restored when the page opens again', async () => {
  await open('SecureQuestionner');
  await press('Every week', 'radio');
  await press('Sports', 'checkbox');
  const [screens, savedValues] = [navigationRef.getRootState()!, restorableValues()];
  await act(async () => navigationRef.reset({ index: 0, routes: [{ name: 'TabBar' }] } as never));
  // A user who leaves without submitting has to confirm this.
  await press('Leave');
  await waitFor(() => expect(navigationRef.getCurrentRoute()!.name).toBe('TabBar'));
  // The device stores these values as JSON.
  restoreValues(JSON.parse(JSON.stringify(savedValues)));
  await act(async () => navigationRef.reset(screens));
  expect(await screen.findByRole('radio', { name: /^Every week/, checked: true })).toBeOnTheScreen();
  expect(screen.getByRole('checkbox', { name: /^Sports/, checked: true })).toBeOnTheScreen();
});

test('only rewards that are still valid can be copied', async () => {
  const copy = jest.spyOn(clipboard, 'copyText').mockResolvedValue(true);
  await open('ReferralLanding');
  await press('Copy the code HAMAD50');
  expect(copy).toHaveBeenLastCalledWith('HAMAD50');
  await press(/See your invitations/);
  await press('Copy the code HAMAD50-2');
  expect(copy).toHaveBeenLastCalledWith('HAMAD50-2');
  expect(screen.getByRole('button', { name: 'Copy the code HAMAD50-3' })).toBeDisabled();
});

test.each(['ReferralLanding', 'MyReferral'] as const)(
  'the invitation from %s contains the friend’s discount',
  async route => {
    const share = jest
      .spyOn(Share, 'share')
      .mockResolvedValue({ action: Share.sharedAction, activityType: undefined });
    await open(route);
    await act(() => navigationRef.setParams({ referrer_page: 'account' } as never));
    await screen.findByText(route === 'MyReferral' ? 'Maha Saeed' : /^They save AED.50 on/);
    await press('Invite now');
    const [{ message }] = share.mock.lastCall as [{ message: string }];
    expect(message).toMatch(/code HAMAD50 .* save AED.50: .*online-pharmacy\?referral=HAMAD50$/);
    expect(recordedEvents('appAnalytics').at(-1)!.args).toEqual([
      'share_referral_link',
      expect.objectContaining({
        referrer_page: 'account',
        pellio_category: 'epharmacy',
        referral_code: 'HAMAD50',
      }),
    ]);
  },
);

test('a user without a code can get one', async () => {
  await open('ReferralLanding', '501000000');
  await press('Get my code');
  await screen.findByRole('button', { name: 'Invite now' });
  expect(screen.getByRole('button', { name: /^Copy the code [A-Z]+\d+/ })).toBeOnTheScreen();
});

test('a user without a code can open the list of invitations, too', async () => {
  await open('ReferralLanding', '501000000');
  await press(/See your invitations/);
  expect(navigationRef.getCurrentRoute()).toMatchObject({ name: 'MyReferral', params: { referralCode: '' } });
});

test('a code that has reached its limit can’t be shared', async () => {
  await open('MyReferral', '501000007');
  await screen.findByText(/^Your code has brought as many friends/);
  expect(screen.getByText('Amna Saleh')).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: 'Invite now' })).toBeNull();
});
