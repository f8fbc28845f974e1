import { INSURANCE_STATUS } from '@/base/constants/payments';
import { useText } from '@/base/texts/text';
import type { Coverage } from '@/features/payment/data/insurance';
import { InsuranceCard } from '@/features/payment/shared/InsuranceCard';
import { readCoverage } from '@/features/payment/shared/readCoverage';
import { CardWithActions } from './CardWithActions';
import { ShieldSaver } from './ShieldSaver';

interface Props {
  card: Coverage;
  isLocked: boolean;
  onMakeDefault: () => void;
  onRemove: () => void;
  onUpdate: () => void;
}

/** An insurance card with its actions. An expired card can't become the default. */
export function InsuranceCardWithActions({ card, isLocked, onMakeDefault, onRemove, onUpdate }: Props) {
  const t = useText();
  const { name, status, isDefault, offer, offerAddress } = readCoverage(card);
  const isExpired = status === INSURANCE_STATUS.EXPIRED;
  return (
    <CardWithActions
      name={name || t('InsuranceCard.ofEmiratesId')}
      isLocked={isLocked}
      actions={[
        isExpired && { title: t('MyCards.update'), onPress: onUpdate },
        !isExpired && !isDefault && { title: t('MyCards.makeDefault'), onPress: onMakeDefault },
        { title: t('MyCards.remove'), onPress: onRemove, isDestructive: true },
      ]}
    >
      <InsuranceCard card={card} />
      {!!offer && <ShieldSaver offer={offer} address={offerAddress} />}
    </CardWithActions>
  );
}
