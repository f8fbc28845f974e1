import { RefundRequest } from './RefundRequest';
import { useRefund } from './useRefund';

interface Props {
  kind: string;
  id: string;
  number?: string;
}

/** For the page of something that was paid and is gone: the way to its money. The page reads anew once that goes back. */
export function OwedRefund({ kind, id, number }: Props) {
  const refund = useRefund({ kind }, id);
  return <RefundRequest refund={refund} number={number} hasFailed={refund.isRefused} />;
}
