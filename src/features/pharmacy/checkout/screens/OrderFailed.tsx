import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import type { ScreenProps } from '@/base/navigation/routes';
import { UserManager } from '@/base/store/singletons/userManager';
import { useText } from '@/base/texts/text';
import { PlaceholderViewWithBottomButton } from '@/components/screen/PlaceholderViewWithBottomButton';
import { reportPaymentEnd } from '../logic/orderReports';
import { OrderOutcomeImages } from '../OrderOutcomeImages';

/** The payment was refused, and the shop doesn't accept cash for this order. The checkout is still open below. */
export function OrderFailed({ route: { params } }: ScreenProps<'AEOrderFailed'>) {
  const t = useText();
  const { goBack } = useNavigation();
  useEffect(() => {
    UserManager.getInstance().setIsUserOnCheckoutPage(false);
    if (params?.analyticsData) reportPaymentEnd(params, params.analyticsData);
  }, []);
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
