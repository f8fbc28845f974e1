import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { openDielpad } from '@/base/helpers/linksOpen';
import { goBackOrHome, openHome } from '@/base/navigation/home';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { PlaceholderViewWithBottomButton } from '@/components/screen/PlaceholderViewWithBottomButton';
import { useCareSupportNumber } from '../../logic/useCareSupportNumber';

/** Shown when the checkout of a page outside this repository has failed: the payment, or the booking after it. */
export function CheckoutFailed({ isOrderFailed }: { isOrderFailed?: boolean }) {
  const t = useText();
  const number = useCareSupportNumber();
  const image = CommonImages.SOMETHING_WENT_WRONG;
  const { dispatch } = useNavigation();
  // The checkout below this screen is over: a patient who paid there again would pay for nothing.
  usePreventRemove(!!isOrderFailed, ({ data: { action } }) =>
    ['GO_BACK', 'POP'].includes(action.type) ? openHome() : dispatch(action),
  );
  if (!isOrderFailed)
    return (
      <PlaceholderViewWithBottomButton
        image={image}
        title={t('HomecareCheckout.OrderFailedmessage')}
        description={t('HomecareCheckout.TryAgainmessage')}
        bottomButtonText={t('HomecareCheckout.tryAgain')}
        onPressBottomButton={goBackOrHome}
      />
    );
  return (
    <PlaceholderViewWithBottomButton
      image={image}
      title={t('HomecareCheckout.orderFailedMsg1')}
      description={t('HomecareCheckout.orderFailedMsg2')}
      buttonTitle={number && t('Payment.call')}
      onPressButton={() => void openDielpad(number)}
      bottomButtonText={t('HomecareCheckout.backToHome')}
      onPressBottomButton={openHome}
    />
  );
}
