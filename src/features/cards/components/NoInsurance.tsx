import { InsuranceImages } from '@/base/pictures/insuranceImages';
import { useText } from '@/base/texts/text';
import { PlaceholderView } from '@/components/screen/PlaceholderView';

/** Shown if the patient has no insurance card for the visit. */
export function NoInsurance() {
  const t = useText();
  return (
    <PlaceholderView
      image={InsuranceImages.NO_INSURANCE_FOUND}
      title={t('SelectInsuranceProvider.sorryText')}
      description={t('SelectInsuranceProvider.sorryDescriptionText')}
    />
  );
}
