import { screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { signIn, startApplication } from '../../../../testing/application';
import { renderScreens } from '../../../../testing/renderScreens';
import { useSavedCards } from './useSavedCards';

const PATIENT = '9715010000070';

function SelectedCard() {
  const { cards, selected } = useSavedCards();
  return <Text>{cards.length ? `pays with ${selected?.maskedCardNumber.slice(-4) ?? 'none'}` : 'none'}</Text>;
}

test('an expired card is never selected automatically, not even the main card', async () => {
  const { gateway } = await startApplication();
  const [main, other] = gateway.state.savedCards[PATIENT]!;
  Object.assign(main!, { expiry: '2024-01' });
  Object.assign(other!, { expiry: '2099-01' });
  await renderScreens([{ name: 'TabBar', component: SelectedCard }]);
  await signIn('501000007');
  await waitFor(() => expect(screen.getByText(/pays with/)).toHaveTextContent('pays with 4428'), {
    timeout: 5000,
  });
});
