import { screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { signIn, startApplication } from '../../../../testing/application';
import { drawScreens } from '../../../../testing/screens';
import { useSavedCards } from './useSavedCards';

const PATIENT = '9715010000070';

function Chosen() {
  const { cards, selected } = useSavedCards();
  return <Text>{cards.length ? `pays with ${selected?.maskedCardNumber.slice(-4) ?? 'none'}` : 'none'}</Text>;
}

test('a card that has expired never pays by itself, not even the main one', async () => {
  const { gateway } = await startApplication();
  const [main, other] = gateway.state.savedCards[PATIENT]!;
  Object.assign(main!, { expiry: '2024-01' });
  Object.assign(other!, { expiry: '2099-01' });
  await drawScreens([{ name: 'TabBar', component: Chosen }]);
  await signIn('501000007');
  await waitFor(() => expect(screen.getByText(/pays with/)).toHaveTextContent('pays with 4428'), {
    timeout: 5000,
  });
});
