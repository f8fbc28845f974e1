import type { Appointment } from 'fhir/r4';
import { useRef } from 'react';
import { getPreBookCharges } from '@/features/appointments/data/appointments';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { chargesQuestion, type Wish } from './bookingBodies';
import type { CheckoutParams } from './params';

interface Asked {
  params: CheckoutParams;
  wish: Wish;
  /** The screen before has asked for the same, and has handed the answer over. */
  isAsBefore: boolean;
  /** A card that doesn't pay has no price. */
  canPay: boolean;
  /** The price of an appointment that stands doesn't change any more. */
  held?: Appointment;
  onRefused: (error: unknown) => void;
}

/** What a visit costs with the present payer, card and time. Any other price is dropped. */
export function usePrice({ params, wish, isAsBefore, canPay, held, onRefused }: Asked) {
  const latest = useRef<Wish>(undefined);
  const read = useRead(isAsBefore || !canPay || held ? null : wish, async wanted => {
    latest.current = wanted;
    try {
      return await ask(getPreBookCharges, { params: chargesQuestion(params, wanted) });
    } catch (error) {
      if (latest.current === wanted) onRefused(error);
      throw error;
    }
  });
  const charges = held ?? (isAsBefore ? params.appointmentData : read.data);
  return { charges: canPay ? charges : undefined, isLoading: read.isLoading, readAgain: read.readAgain };
}
