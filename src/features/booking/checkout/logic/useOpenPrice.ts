import type { Appointment } from 'fhir/r4';
import { usePolling } from '@/base/navigation/usePolling';
import { feeOf } from './fee';

/** How long the app waits before it asks again whether the insurer has named the patient's share. */
const FEE_POLLING_MS = 30_000;

interface PriceQuery {
  /** The last answer with the price. */
  charges?: Appointment;
  isFetching: boolean;
  refetch: () => void;
}

/** Requests a price again until the patient's share is known. Returns whether it is still open. */
export function useOpenPrice({ charges, isFetching, refetch }: PriceQuery) {
  const isOpen = !!charges && feeOf(charges) === undefined;
  const isWaiting = isOpen && !isFetching;
  usePolling(() => (isWaiting ? FEE_POLLING_MS : undefined), refetch, isWaiting);
  return isOpen;
}
