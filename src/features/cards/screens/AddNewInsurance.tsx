import { StackActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { InsuranceImages } from '@/base/pictures/insuranceImages';
import { accountHolder, holderId } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { Screen } from '@/components/screen/Screen';
import { successToast } from '@/server/network/toasts';
import { InsuranceForm } from '../components/InsuranceForm';
import { useInsuranceForm } from '../logic/useInsuranceForm';
import type { NewInsuranceParams } from '../params';

/** Adds an insurance to somebody of the account. */
export function AddNewInsurance({ route }: ScreenProps<'AddNewInsurance'>) {
  const t = useText();
  const navigation = useNavigation();
  const params: NewInsuranceParams = route.params ?? {};
  const ownId = useSelector(holderId);
  const own = useSelector(accountHolder);
  const patient = params.selectedProfile?.resource ?? own;
  const [isAdded, setIsAdded] = useState(false);
  const form = useInsuranceForm({
    patientId: patient?.id ?? ownId,
    at: params,
    onAdded() {
      if (!params.isFromUploadHomecare) return setIsAdded(true);
      successToast(t('MyInsurance.InsuranceAddedSuccessfullyNew'));
      if (navigation.isFocused()) goBackOrHome();
    },
  });
  function showCards() {
    params.refreshInsuranceList?.();
    if (params.leadsToCards) navigation.dispatch(StackActions.popTo('MyInsurance'));
    else goBackOrHome();
  }

  if (!isAdded)
    return <InsuranceForm form={form} patient={patient} pellioCategory={params.pellio_category} />;
  return (
    <Screen footer={<ThemedSubmitButton title={t('MyInsurance.goToInsuranceDetails')} onPress={showCards} />}>
      <PlaceholderView
        image={InsuranceImages.SUCCESS_PLACEHOLDER}
        title={t('MyInsurance.InsuranceAddedSuccessfully')}
        description={t('MyInsurance.SuccessDescription')}
      />
    </Screen>
  );
}
