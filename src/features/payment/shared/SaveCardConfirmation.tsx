import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';
import type { useSaveCardOffer } from './useSaveCardOffer';

/** "Save this card?" */
export function SaveCardConfirmation({ offer }: { offer: ReturnType<typeof useSaveCardOffer> }) {
  const t = useText();
  return (
    <ConfirmationModal
      isvisible={offer.isOpen}
      title={t('CardCheckout.txtSaveCardTitle')}
      description={t('CardCheckout.txtSaveCardDesc')}
      leftBtTitle={t('CardCheckout.txtNo')}
      onLeftButtonClcik={() => offer.answer(false)}
      rightBtTitle={t('CardCheckout.txtYes')}
      onRighButtonClick={() => offer.answer(true)}
      customRightBtTitleStyle={{ color: useTokenizedTheme().text.action }}
    />
  );
}
