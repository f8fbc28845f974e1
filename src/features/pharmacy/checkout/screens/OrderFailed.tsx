import { useNavigation } from '@react-navigation/native';
import { useText } from '@/base/texts/text';
import { PlaceholderViewWithBottomButton } from '@/components/screen/PlaceholderViewWithBottomButton';
import { OrderOutcomeImages } from '../OrderOutcomeImages';

/** A payment was refused, and there is no cash at the door for this one. The checkout lies below as it was. */
export function OrderFailed() {
  const t = useText();
  const { goBack } = useNavigation();
  return (
    <PlaceholderViewWithBottomButton
      image={OrderOutcomeImages.ICON_ORDERFAILED}
      title={t('Checkout.OrderFailedmessage')}
      description={`${t('Checkout.TryAgainmessage')} ${t('EPharmacyCheckout.refundText')}`}
      bottomButtonText={t('Checkout.TryAgainBtn')}
      onPressBottomButton={goBack}
    />
  );
}
