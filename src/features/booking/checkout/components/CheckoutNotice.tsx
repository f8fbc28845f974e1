import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { ConflictNotice } from '../../shared/ConflictNotice';
import type { Notice } from '../logic/useSetbacks';
import { FullPageNotice } from './FullPageNotice';

interface Props {
  notice: Exclude<Notice, { kind: 'referral' | 'on delivery' }>;
  onClose: () => void;
}

/** Why a booking can't go on, or its payment hasn't worked. */
export function CheckoutNotice({ notice, onClose }: Props) {
  const t = useText();
  if ('message' in notice) return <ConflictNotice {...notice} />;
  const isFailed = notice.kind === 'payment failed';
  return (
    <FullPageNotice
      image={CommonImages.SOMETHING_WENT_WRONG}
      title={t(isFailed ? 'Checkout.paymentFailed' : 'Payment.pageBroken')}
      description={t(isFailed ? 'Checkout.paymentFailedDescription' : 'Payment.nothingCharged')}
      bottomButtonText={t('Checkout.TryAgainBtn')}
      onPressBottomButton={onClose}
    />
  );
}
