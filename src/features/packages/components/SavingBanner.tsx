import { getPriceWithCurrency } from '@/base/helpers/money';
import { useText } from '@/base/texts/text';
import { Banner } from './Banner';

interface Props {
  /** How much the buyer saves by paying online, in percent and as an amount. */
  saving: { percent: number; amount: number };
  currency: string;
}

/** Says before the choice of how to pay that a package costs less online. */
export function SavingBanner({ saving: { percent, amount }, currency }: Props) {
  const t = useText();
  if (!(percent > 0)) return null;
  return (
    <Banner
      text={t('PackageCheckout.cheaperOnline', { percent, amount: getPriceWithCurrency(amount, currency) })}
    />
  );
}
