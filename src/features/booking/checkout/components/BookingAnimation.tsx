import { useText } from '@/base/texts/text';
import { WaitingCover } from '@/features/payment/shared/WaitingCover';

/** Covers the checkout while an appointment is being booked or its payment looked at. */
export function BookingAnimation() {
  const t = useText();
  return (
    <WaitingCover
      title={t('OrderProcessingPopup.almostThereAppt')}
      text={t('OrderProcessingPopup.holdOnAppt')}
      note={t('OrderProcessingPopup.pleaseWaitAppt')}
    />
  );
}
