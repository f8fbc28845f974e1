import { screen } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { collectedPoints } from '../../../../gateway/seed/loyalty';
import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { readBalance } from '../data/balance';
import { PointsBalance } from './PointsBalance';

const MARIAM = '9715010000000';
const OtherScreen = () => null;

test('the balance is up to date when the user returns to the screen', async () => {
  const { gateway } = await startApplication();
  await renderScreens([
    { name: 'TabBar', component: PointsBalance },
    { name: 'SecureConfirmation', component: OtherScreen },
  ]);
  await signIn('501000000');
  await readBalance(MARIAM);
  await screen.findByText('420 points');
  const changeOnOtherScreen = async (change: () => void) => {
    navigationRef.navigate('SecureConfirmation');
    await advanceClock(100);
    change();
    navigationRef.goBack();
    await advanceClock(1000);
  };
  await changeOnOtherScreen(() => (gateway.state.secureAnswers[MARIAM] = []));
  expect(screen.getByText('620 points')).toBeOnTheScreen();
  await changeOnOtherScreen(() => {
    delete gateway.state.secureAnswers[MARIAM];
    jest.replaceProperty(collectedPoints, MARIAM, 0);
  });
  expect(screen.queryByText(/points/)).toBeNull();
});
