/*
 * Turns one of two failures into a full placeholder with a single button. It only picks texts and
 * automation ids; trying again is left to onClose, which the button calls.
 */
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { AutomationIds } from '@/components/automation/automationIds';
import { removeSpace } from '@/components/automation/ids';
import { PlaceholderViewWithBottomButton } from '@/components/screen/PlaceholderViewWithBottomButton';

interface Props {
  /** The payment was refused, or its page couldn't be shown. */
  kind: 'payment failed' | 'page failed';
  /**
   * The parent has to remove the notice here, as it doesn't hide itself.
   */
  onClose: () => void;
}

/** Replaces a checkout whose payment has failed, until the buyer tries again. */
export function PaymentNotice({ kind, onClose }: Props) {
  const t = useText();
  const isFailed = kind === 'payment failed';
  // For a failed page the title is also an automation id, with its spaces removed, so that id
  // changes with the language.
  const title = t(isFailed ? 'Checkout.paymentFailed' : 'CardCheckout.txtPaymentFailure');
  return (
    <PlaceholderViewWithBottomButton
      image={CommonImages.SOMETHING_WENT_WRONG}
      title={title}
      description={t(isFailed ? 'Checkout.paymentFailedDescription' : 'Payment.nothingCharged')}
      bottomButtonText={t('Checkout.TryAgainBtn')}
      onPressBottomButton={onClose}
      ids={
        isFailed
          ? undefined
          : { image: AutomationIds.CHECKOUT.SOMETHING_WENT_WRONG, title: removeSpace(title) }
      }
    />
  );
}
