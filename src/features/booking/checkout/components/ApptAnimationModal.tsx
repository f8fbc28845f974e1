import { useText } from '@/base/texts/text';
import { AlmostTherePopUp } from '@/features/payment/shared/AlmostTherePopUp';

/** Covers the checkout while an appointment is being booked or its payment checked. */
export function ApptAnimationModal() {
  const t = useText();
  return (
    <AlmostTherePopUp
      title={t('OrderProcessingPopup.almostThereAppt')}
      text={t('OrderProcessingPopup.holdOnAppt')}
      note={t('OrderProcessingPopup.pleaseWaitAppt')}
    />
  );
}
