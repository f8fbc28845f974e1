import { PaymentNotice } from '@/features/payment/shared/PaymentNotice';
import { ConflictNotice } from '../../shared/ConflictNotice';
import type { Notice } from '../logic/useCheckoutErrors';

interface Props {
  notice: Exclude<Notice, { kind: 'referral' | 'on delivery' }>;
  onClose: () => void;
}

/** Explains why a booking can't continue, or that its payment has failed. */
export const CheckoutNotice = ({ notice, onClose }: Props) =>
  'message' in notice ? (
    <ConflictNotice {...notice} />
  ) : (
    <PaymentNotice kind={notice.kind} onClose={onClose} />
  );
