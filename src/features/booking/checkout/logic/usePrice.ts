import type { Appointment } from 'fhir/r4';
import { useRef, useState } from 'react';
import { getPreBookCharges } from '@/features/appointments/data/appointments';
import { isTransientError, type ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { buildPriceRequest, type BookingInput } from './bookingRequests';
import { feeOf } from './fee';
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
  const passedCharges = isUnchanged ? params.appointmentData : undefined;
  /** The answer of the previous screen, once the price was requested again. */
  const [outdatedCharges, setOutdatedCharges] = useState<Appointment>();
  const isPassedCurrent = !!passedCharges && passedCharges !== outdatedCharges;
  const latestInput = useRef<BookingInput>(undefined);
  const query = useQuery(
    isPassedCurrent || !canPay || bookedAppointment ? null : { round, input },
    async ({ input: requestedInput }, last: Appointment | undefined = passedCharges) => {
      latestInput.current = requestedInput;
      try {
        const answer = await sendRequest(getPreBookCharges, {
          params: buildPriceRequest(params, requestedInput),
        });
        // A price that is still open isn't reported again.
        const isNew = !last || feeOf(answer) !== undefined;
        if (latestInput.current === requestedInput && isNew) callbacks.onPriced(answer);
        return answer;
      } catch (error) {
        if (last && isTransientError(error as ApiError)) return last;
        if (latestInput.current === requestedInput) callbacks.onRefused(error);
        throw error;
      }
    },
  );
  const charges = bookedAppointment ?? query.data ?? (query.error ? undefined : passedCharges);
  return {
    charges: canPay ? charges : undefined,
    isFetching: query.isFetching,
    refetch() {
      setOutdatedCharges(passedCharges);
      query.refetch();
    },
  };
}
