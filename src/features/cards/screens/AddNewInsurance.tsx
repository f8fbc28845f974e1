import { StackActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { GA_ADD_INSURANCE } from '@/base/analytics/names/checkoutEvents';
import { capitalizeName } from '@/base/helpers/capitals';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { InsuranceImages } from '@/base/pictures/insuranceImages';
import { useFamilyMemberName } from '@/base/helpers/relationships';
import { accountHolder, accountHolderId } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { Screen } from '@/components/screen/Screen';
import { successToast } from '@/server/network/toasts';
import { InsuranceForm } from '../components/InsuranceForm';
import { useInsuranceForm } from '../logic/useInsuranceForm';
import type { NewInsuranceParams } from '../params';

/** The page is opened from many places, and reports of what goes wrong always know it by the same names. */
const faultyAt = { screenName: GA_ADD_INSURANCE.ADD_INSURANCE, pageType: 'profile page', type: 'new' };

/** Adds an insurance to somebody of the account. */
export function AddNewInsurance({ route }: ScreenProps<'AddNewInsurance'>) {
  const t = useText();
  const navigation = useNavigation();
  const params: NewInsuranceParams = route.params ?? {};
  const ownId = useSelector(accountHolderId);
  const own = useSelector(accountHolder);
  const patient = params.selectedProfile?.resource ?? own;
  const nameOf = useFamilyMemberName();
  const name = patient?.id !== ownId && capitalizeName(patient?.name?.[0]?.text);
  const added = name ? t('MyInsurance.addedFor', { name: nameOf({ id: patient?.id, name }) }) : undefined;
  const [isAdded, setIsAdded] = useState(false);
  const form = useInsuranceForm({
    patientId: patient?.id ?? ownId,
    at: params,
    faultyAt,
    onAdded() {
      if (!params.isFromUploadHomecare) return setIsAdded(true);
      successToast(added ?? t('MyInsurance.InsuranceAddedSuccessfullyNew'));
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
        title={added ?? t('MyInsurance.InsuranceAddedSuccessfully')}
        description={t('MyInsurance.SuccessDescription')}
      />
    </Screen>
  );
}
