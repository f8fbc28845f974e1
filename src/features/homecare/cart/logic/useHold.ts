import { useNavigation } from '@react-navigation/native';
import type { Patient } from 'fhir/r4';
import { useRef } from 'react';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { chargingFor } from '@/features/payment/shared/chargingFor';
import type { Payment, Purchase } from '@/features/payment/shared/purchase';
import { purchaseOf } from '@/features/payment/shared/purchases';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { useAct } from '@/server/network/useAct';
import { ask } from '@/server/network/wrapper';
import { blockSlot, getBookingDetail } from '../../data/bookings';
import type { BlockSlotRequest, WantedVisit } from '../../data/bookingRecord';
import type { CareCartItem } from '../../data/cartRecord';
import { buildBlockRequest, isSameRequest } from '../../logic/blockRequest';
import { careFailureToast } from '../../logic/careErrors';
import { HOLD_MS, holdEnd } from '../../logic/holdEnd';

/** The least time that somebody needs to pay. */
const LEAST_MS = 60_000;

/** Holding other times, here or on another phone, releases these. Booked ones aren't held any more either. */
const isStillHeld = (id: string) =>
  ask(getBookingDetail, { params: { id } }).then(
    booking =>
      !!booking &&
      !over.includes(booking.status?.toUpperCase() ?? '') &&
      (holdEnd(booking) ?? Infinity) > Date.now() + LEAST_MS,
    () => false,
  );

/**
 * If a payment for the same services may still take money, opens its page instead of holding times again. While the bank
 * only waits for the buyer's consent, that holds for the times in `heldId` alone: others are wanted instead.
 */
async function isCharging({ patient, items }: Wanted, heldId: string | undefined, isFocused: () => boolean) {
  const row = (await purchaseOf('care')) as Purchase<PaidVisits> | undefined;
  const isSame = ({ thing: { customerId, cartItems } }: Payment<PaidVisits>) =>
    customerId === patient.id && items.some(({ productId }) => cartItems.includes(productId));
  const payment = row && (await chargingFor(row, isSame, ({ thing }) => thing.id === heldId));
  if (payment && isFocused()) row.tell({ end: 'unknown' }, payment);
  return !!payment;
}

const over = ['BOOKED', 'CANCELLED'];

/** The fields that are needed of a payment that is underway. */
interface PaidVisits {
  id: string;
  customerId: string;
  cartItems: string[];
}

interface Wanted {
  patient: Patient;
  address: SavedAddress;
  items: readonly CareCartItem[];
  visits: WantedVisit[];
}

/**
 * Holds times for a patient and opens the checkout. If nothing has changed since the last hold, that one is used again.
 * Resolves to whether the times are held. `readTimes` reads the free times again.
 */
export function useHold(readTimes: () => void) {
  const { navigate, isFocused } = useNavigation();
  const held = useRef<{ request: BlockSlotRequest; id: string; until: number }>(undefined);
  const areKept = () => !!held.current && held.current.until >= Date.now() + LEAST_MS;
  // Held times aren't among the free ones: reading the list again would lose the choice.
  useOnReturn(() => {
    if (!areKept()) readTimes();
  });
  return useAct(async (wanted: Wanted) => {
    const { patient, address, items, visits } = wanted;
    const request = buildBlockRequest(patient, address, items, visits);
    const isSame = areKept() && isSameRequest(held.current?.request, request);
    if (await isCharging(wanted, isSame ? held.current!.id : undefined, isFocused)) return true;
    if (!isSame || !(await isStillHeld(held.current!.id))) {
      held.current = undefined;
      const until = Date.now() + HOLD_MS;
      try {
        held.current = { request, id: await ask(blockSlot, { params: request }), until };
      } catch (error) {
        careFailureToast(error);
        // Somebody else may have been quicker.
        readTimes();
        return false;
      }
    }
    // Whoever has gone elsewhere meanwhile isn't led away from there.
    if (isFocused()) navigate('HomecareCheckout', { tempID: held.current!.id });
    return true;
  });
}
