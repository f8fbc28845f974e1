/*
 * Shows the insurance form for the selected family member, or for the account holder if none was
 * passed, and then a success page in the same screen. When opened from a prescription it skips the
 * success page, shows a toast and closes. The button on the success page tells the caller to
 * refresh its list and then leaves, either to the list of cards or back.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { GA_ADD_INSURANCE } from '@/base/analytics/names/checkoutEvents';
import { capitalizeName } from '@/base/helpers/capitals';
import { useFamilyMemberName } from '@/base/helpers/relationships';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { InsuranceImages } from '@/base/pictures/insuranceImages';
import { accountHolder, accountHolderId } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { Screen } from '@/components/screen/Screen';
import { successToast } from '@/server/network/toasts';
import { InsuranceForm } from '../components/InsuranceForm';
import { useInsuranceForm } from '../logic/useInsuranceForm';
import type { NewInsuranceParams } from '../params';

/** Several screens open this page, but errors are always reported under the same name. */
const reportedErrorPage = {
  screenName: GA_ADD_INSURANCE.ADD_INSURANCE,
  pageType: 'profile page',
  type: 'new',
};

/** Adds an insurance for a family member. */
export function AddNewInsurance({ route }: ScreenProps<'AddNewInsurance'>) {
  const t = useText();
  const navigation = useNavigation();
  // The route can be opened without parameters, so the code below relies on this default object.
  const params: NewInsuranceParams = route.params ?? {};
  const holderId = useSelector(accountHolderId);
  const accountHolderProfile = useSelector(accountHolder);
  const patient = params.selectedProfile?.resource ?? accountHolderProfile;
  const getFamilyMemberName = useFamilyMemberName();
  // False for the account holder, which leaves successText undefined and selects the general
  // wording instead of "added for" a person.
  const name = patient?.id !== holderId && capitalizeName(patient?.name?.[0]?.text);
  const successText = name
    ? t('MyInsurance.addedFor', { name: getFamilyMemberName({ id: patient?.id, name }) })
    : undefined;
  // Switches this screen from the form to the success page. It is separate from the flag of the
  // same name inside the form's hook.
  const [isAdded, setIsAdded] = useState(false);
  const form = useInsuranceForm({
    patientId: patient?.id ?? holderId,
    reportedPage: params,
    reportedErrorPage,
    onAdded() {
      // The caller's refreshInsuranceList isn't called on the prescription path, since only the
      // button on the success page does that.
      if (!params.isFromUploadHomecare) return setIsAdded(true);
      successToast(successText ?? t('MyInsurance.InsuranceAddedSuccessfullyNew'));
      // If the user has already left, the toast still appears but the navigation stays untouched.
      if (navigation.isFocused()) goBackOrHome();
    },
  });
  function showCards() {
    params.refreshInsuranceList?.();
    // popTo returns to a MyInsurance screen already in the stack, dropping those above it. If
    // there is none, it puts one in place of this screen.
    if (params.leadsToCards) navigation.dispatch(StackActions.popTo('MyInsurance'));
    else goBackOrHome();
  }

  if (!isAdded)
    return <InsuranceForm form={form} patient={patient} pellioCategory={params.pellio_category} />;
  return (
    <Screen footer={<ThemedSubmitButton title={t('MyInsurance.goToInsuranceDetails')} onPress={showCards} />}>
      <PlaceholderView
        image={InsuranceImages.SUCCESS_PLACEHOLDER}
        title={successText ?? t('MyInsurance.InsuranceAddedSuccessfully')}
        description={t('MyInsurance.SuccessDescription')}
      />
    </Screen>
  );
}
