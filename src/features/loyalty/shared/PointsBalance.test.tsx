import { screen } from '@testing-library/react-native';
import { collected } from '../../../../gateway/seed/loyalty';
import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { navigationRef } from '@/base/navigation/ref';
import { readBalance } from '../data/balance';
import { PointsBalance } from './PointsBalance';

const MARIAM = '9715010000000';
const Elsewhere = () => null;

test('points that were collected or spent meanwhile are counted when somebody comes back', async () => {
  const { gateway } = await startApplication();
  await renderScreens([
    { name: 'TabBar', component: PointsBalance },
    { name: 'SecureConfirmation', component: Elsewhere },
  ]);
  await signIn('501000000');
  await readBalance(MARIAM);
  await screen.findByText('420 points');
  const elsewhere = async (change: () => void) => {
    navigationRef.navigate('SecureConfirmation');
    await advanceClock(100);
    change();
    navigationRef.goBack();
    await advanceClock(1000);
  };
  await elsewhere(() => (gateway.state.secureAnswers[MARIAM] = []));
  expect(screen.getByText('620 points')).toBeOnTheScreen();
  await elsewhere(() => {
    delete gateway.state.secureAnswers[MARIAM];
    jest.replaceProperty(collected, MARIAM, 0);
  });
  expect(screen.queryByText(/points/)).toBeNull();
});
