import type { Appointment } from 'fhir/r4';
import { useRef } from 'react';
import { getPreBookCharges } from '@/features/appointments/data/appointments';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { chargesQuestion, type Wish } from './bookingBodies';
import type { CheckoutParams } from './params';

interface Asked {
  params: CheckoutParams;
  wish: Wish;
  /** The previous screen has already asked for this price, and passed the answer. */
  isAsBefore: boolean;
  /** Without a card that pays, there is no price. */
  canPay: boolean;
  /** The booked appointment, whose price can't change. */
  held?: Appointment;
  /** Changes when the price has to be asked for again although the wish is the same. */
  round: number;
  onPriced: (charges: Appointment) => void;
  onRefused: (error: unknown) => void;
}

/** The price for the present payer, card and time. Answers for earlier choices are dropped. */
export function usePrice({ params, wish, isAsBefore, canPay, held, round, ...told }: Asked) {
  const latest = useRef<Wish>(undefined);
  const read = useQuery(isAsBefore || !canPay || held ? null : { round, wish }, async ({ wish: wanted }) => {
    latest.current = wanted;
    try {
      const answer = await sendRequest(getPreBookCharges, { params: chargesQuestion(params, wanted) });
      if (latest.current === wanted) told.onPriced(answer);
      return answer;
    } catch (error) {
      if (latest.current === wanted) told.onRefused(error);
      throw error;
    }
  });
  const charges = held ?? (isAsBefore ? params.appointmentData : read.data);
  return { charges: canPay ? charges : undefined, isLoading: read.isLoading, refetch: read.refetch };
}
