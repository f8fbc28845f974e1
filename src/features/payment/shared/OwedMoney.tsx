import { MoneyDue } from './MoneyDue';
import { useGivingBack } from './useGivingBack';

interface Props {
  kind: string;
  id: string;
  number?: string;
}

/** For the page of something that was paid and is gone: the way to its money. The page reads anew once that goes back. */
export function OwedMoney({ kind, id, number }: Props) {
  const refund = useGivingBack({ kind }, id);
  return <MoneyDue refund={refund} number={number} isAsked={refund.isRefused} />;
}
