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

test.each([
  ['unless it has expired', { expiry: '2024-01' }, { expiry: '2099-01' }],
  ['wherever it is in the list', { isDefault: false }, { isDefault: true, expiry: '2099-01' }],
])('the main card is selected automatically, %s', async (_, first, second) => {
  const { gateway } = await startApplication();
  const cards = gateway.state.savedCards[PATIENT]!;
  Object.assign(cards[0]!, first);
  Object.assign(cards[1]!, second);
  await renderScreens([{ name: 'TabBar', component: SelectedCard }]);
  await signIn('501000007');
  await waitFor(() => expect(screen.getByText(/pays with/)).toHaveTextContent('pays with 4428'), {
    timeout: 5000,
  });
});
