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
  /** Grows when something has changed that the question doesn't say. */
  round: number;
  onPriced: (charges: Appointment) => void;
  onRefused: (error: unknown) => void;
}

/** What a visit costs with the present payer, card and time. Any other price is dropped. */
export function usePrice({ params, wish, isAsBefore, canPay, held, round, ...told }: Asked) {
  const latest = useRef<Wish>(undefined);
  const read = useRead(isAsBefore || !canPay || held ? null : { round, wish }, async ({ wish: wanted }) => {
    latest.current = wanted;
    try {
      const answer = await ask(getPreBookCharges, { params: chargesQuestion(params, wanted) });
      if (latest.current === wanted) told.onPriced(answer);
      return answer;
    } catch (error) {
      if (latest.current === wanted) told.onRefused(error);
      throw error;
    }
  });
  const charges = held ?? (isAsBefore ? params.appointmentData : read.data);
  return { charges: canPay ? charges : undefined, isLoading: read.isLoading, readAgain: read.readAgain };
}
