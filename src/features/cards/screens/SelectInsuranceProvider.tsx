/*
 * Shows the insurance cards that the caller passed in and hands the confirmed one back through the
 * caller's onInsuranceSelect. Choosing a card changes just the local id; confirm reports the card
 * and then leaves the screen. Without cards there is a notice instead, and no confirm button.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { Screen } from '@/components/screen/Screen';
import { InsuranceChoice } from '../components/InsuranceChoice';
import { NoInsurance } from '../components/NoInsurance';

/**
 * Lets the patient select the insurance card for the current booking. The selection applies only after the patient has
 * confirmed it.
 */
export function SelectInsuranceProvider({ route: { params } }: ScreenProps<'SelectInsuranceProvider'>) {
  const t = useText();
  const navigation = useNavigation();
  // Starts with the caller's earlier selection, if there is one. Later changes of the params don't
  // reach this state.
  const [selectedId, setSelectedId] = useState(params.selectedInsurance?.resource.id);
  const cards = params.allUserInsurance ?? [];
  // Undefined if the earlier selection isn't among the cards, which disables the button until the
  // patient chooses one of them.
  const selectedCard = cards.find(({ resource }) => resource.id === selectedId);
  const title = t('SelectInsuranceProvider.SelectInsuranceProviderHeader');
  function confirm() {
    // A second quick press may arrive when the screen is already being left. Without the focus
    // check it would report the card twice and go back one screen too far.
    if (!selectedCard || !navigation.isFocused()) return;
    params.onInsuranceSelect(selectedCard);
    navigation.goBack();
  }
  return (
    <Screen
      header={<WithIconsContainer title={title} handleNavigation={goBackOrHome} />}
      footer={
        cards.length > 0 && (
          <ThemedSubmitButton
            title={t('SelectInsuranceProvider.Confirm')}
            disabled={!selectedCard}
            onPress={confirm}
          />
        )
      }
    >
      {cards.length ? (
        <InsuranceChoice label={title} cards={cards} selectedId={selectedId} onSelect={setSelectedId} />
      ) : (
        <NoInsurance />
      )}
    </Screen>
  );
}
