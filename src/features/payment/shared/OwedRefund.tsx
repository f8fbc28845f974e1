import { RefundRequest } from './RefundRequest';
import { useRefund } from './useRefund';

interface Props {
  kind: string;
  id: string;
  number?: string;
}

/**
 * For the screen of an order that was paid and no longer exists: requests the refund. The screen reloads its data once
 * the money is refunded.
 */
export function OwedRefund({ kind, id, number }: Props) {
  const refund = useRefund({ kind }, id);
  return <RefundRequest refund={refund} number={number} hasFailed={refund.hasFailed} />;
}
