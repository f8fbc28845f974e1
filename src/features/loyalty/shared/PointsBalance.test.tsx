import { screen } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../../testing/application';
import { pass } from '../../../../testing/clock';
import { drawScreens } from '../../../../testing/screens';
import { navigationRef } from '@/base/navigation/ref';
import { readBalance } from '../data/balance';
import { PointsBalance } from './PointsBalance';

const Elsewhere = () => null;

test('points that were collected meanwhile are there when somebody comes back', async () => {
  const { gateway } = await startApplication();
  await drawScreens([
    { name: 'TabBar', component: PointsBalance },
    { name: 'SecureConfirmation', component: Elsewhere },
  ]);
  await signIn('501000000');
  await readBalance('9715010000000');
  await screen.findByText('420 points');
  navigationRef.navigate('SecureConfirmation');
  await pass(100);
  gateway.state.secureAnswers['9715010000000'] = [];
  navigationRef.goBack();
  expect(await screen.findByText('620 points')).toBeOnTheScreen();
});
