import { useText } from '@/base/texts/text';
import { ChoiceCard } from '../choices/ChoiceCard';
import { joinLabels } from '../visibility/joinLabels';
import { PaymentCard } from './PaymentCard';
import { expiryLine, spokenName, type SavedCardRecord } from './savedCard';

interface Props<Card> {
  item: Card;
  onSelection: (card: Card) => void;
}

/** A saved payment card, to be chosen unless it has expired. */
export function SelectPaymentCard<Card extends SavedCardRecord>({ item, onSelection }: Props<Card>) {
  const t = useText();
  return (
    <ChoiceCard
      isChosen={!!item.isSelected}
      onChoose={() => onSelection(item)}
      disabled={item.isExpired}
      accessibilityLabel={joinLabels(
        spokenName(item),
        item.isDefault && t('MyPayments.Default'),
        expiryLine(item),
      )}
    >
      <PaymentCard card={item} />
    </ChoiceCard>
  );
}
