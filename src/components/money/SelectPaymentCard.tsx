import { useText } from '@/base/texts/text';
import { ChoiceCard } from '../choices/ChoiceCard';
import { joinLabels } from '../visibility/joinLabels';
import { PaymentCard } from './PaymentCard';
import { getExpiryText, getCardLabel, type SavedCardRecord } from './savedCard';

interface Props<Card> {
  item: Card;
  onSelection: (card: Card) => void;
}

/** A saved payment card that the buyer can select unless the card has expired. */
export function SelectPaymentCard<Card extends SavedCardRecord>({ item, onSelection }: Props<Card>) {
  const t = useText();
  return (
    <ChoiceCard
      isSelected={!!item.isSelected}
      onSelect={() => onSelection(item)}
      disabled={item.isExpired}
      accessibilityLabel={joinLabels(
        getCardLabel(item),
        item.isDefault && t('MyPayments.Default'),
        getExpiryText(item),
      )}
    >
      <PaymentCard card={item} />
    </ChoiceCard>
  );
}
