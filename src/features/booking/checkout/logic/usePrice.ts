import type { Appointment } from 'fhir/r4';
import { useRef } from 'react';
import { getPreBookCharges } from '@/features/appointments/data/appointments';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { buildPriceRequest, type BookingInput } from './bookingRequests';
import type { CheckoutParams } from './params';

interface Options {
  params: CheckoutParams;
  input: BookingInput;
  /** The previous screen has already requested this price, and passed the answer. */
  isUnchanged: boolean;
  /** Whether the patient, or the chosen insurance card, can pay. Otherwise there is no price. */
  canPay: boolean;
  /** The booked appointment, whose price can't change. */
  bookedAppointment?: Appointment;
  /** Change this number to request the price again although the choices are the same. */
  round: number;
  onPriced: (charges: Appointment) => void;
  onRefused: (error: unknown) => void;
}

/** The price for the current payer, card and time. Answers for earlier choices are ignored. */
export function usePrice({
  params,
  input,
  isUnchanged,
  canPay,
  bookedAppointment,
  round,
  ...callbacks
}: Options) {
  const latestInput = useRef<BookingInput>(undefined);
  const query = useQuery(
    isUnchanged || !canPay || bookedAppointment ? null : { round, input },
    async ({ input: requestedInput }) => {
      latestInput.current = requestedInput;
      try {
        const answer = await sendRequest(getPreBookCharges, {
          params: buildPriceRequest(params, requestedInput),
        });
        if (latestInput.current === requestedInput) callbacks.onPriced(answer);
        return answer;
      } catch (error) {
        if (latestInput.current === requestedInput) callbacks.onRefused(error);
        throw error;
      }
    },
  );
  const charges = bookedAppointment ?? (isUnchanged ? params.appointmentData : query.data);
  return { charges: canPay ? charges : undefined, isFetching: query.isFetching, refetch: query.refetch };
}
