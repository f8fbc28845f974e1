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

/** Which of the patient's insurance cards pays for the visit that is being booked. It counts when it is confirmed. */
export function SelectInsuranceProvider({ route: { params } }: ScreenProps<'SelectInsuranceProvider'>) {
  const t = useText();
  const navigation = useNavigation();
  const [chosenId, setChosenId] = useState(params.selectedInsurance?.resource.id);
  const cards = params.allUserInsurance ?? [];
  const chosen = cards.find(({ resource }) => resource.id === chosenId);
  const title = t('SelectInsuranceProvider.SelectInsuranceProviderHeader');
  function confirm() {
    if (!chosen || !navigation.isFocused()) return;
    params.onInsuranceSelect(chosen);
    navigation.goBack();
  }
  return (
    <Screen
      header={<WithIconsContainer title={title} handleNavigation={goBackOrHome} />}
      footer={
        cards.length > 0 && (
          <ThemedSubmitButton
            title={t('SelectInsuranceProvider.Confirm')}
            disabled={!chosen}
            onPress={confirm}
          />
        )
      }
    >
      {cards.length ? (
        <InsuranceChoice label={title} cards={cards} chosenId={chosenId} onChoose={setChosenId} />
      ) : (
        <NoInsurance />
      )}
    </Screen>
  );
}
