import Undo from 'lucide-react-native/icons/undo-2';
import { line, turning } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { green } from '@/base/theme/ramps';
import type { Order } from '../../data/order';
import { MoneyRow } from './MoneyRow';

const back = turning(line(Undo, { color: green._700 }));

/** What somebody will get back for what they are about to call off or to return. */
export function ComesBack({ amount, currency }: { amount: number; currency?: string }) {
  const t = useText();
  if (amount <= 0) return null;
  return <MoneyRow image={back} name={t('OrderPayment.comesBack')} amount={amount} currency={currency} />;
}

/** What somebody has got back for things that were called off or returned. */
export function GivenBack({ order, currency }: { order: Order; currency: string }) {
  const t = useText();
  const { money = 0, points = 0 } = order.given_back ?? {};
  const row = { image: back, currency };
  return (
    <>
      {money > 0 && <MoneyRow {...row} name={t('OrderPayment.givenBack')} amount={money} />}
      {points > 0 && <MoneyRow {...row} name={t('OrderPayment.givenBackAsPoints')} amount={points} />}
    </>
  );
}
