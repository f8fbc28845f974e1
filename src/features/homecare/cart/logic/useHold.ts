import { useNavigation, useRoute } from '@react-navigation/native';
import type { Patient } from 'fhir/r4';
import { useRef } from 'react';
import type { ScreenViewParams } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { getLocalizedText } from '@/base/texts/text';
import { findBlockingOrder, orderFingerprint } from '@/features/payment/shared/findBlockingOrder';
import type { PurchaseAdapter } from '@/features/payment/shared/purchaseAdapter';
import { loadPurchaseAdapter } from '@/features/payment/shared/purchases';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { digest } from '@/platform/crypto';
import { isTransientError, type ApiError } from '@/server/network/send';
import { informationToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { sendRequest } from '@/server/network/wrapper';
import { blockSlot, getBookingDetail } from '../../data/bookings';
import type { BlockSlotRequest, WantedVisit } from '../../data/bookingRecord';
import type { CareCartItem } from '../../data/cartRecord';
import { buildBlockRequest } from '../../logic/blockRequest';
import { careFailureToast } from '../../logic/careErrors';
import { bookedUnheard, showBooked } from '../../logic/heldTimes';
import { HOLD_MS, holdEnd } from '../../logic/holdEnd';
import { readCareCart } from '../../shared/careCart';

/** The least time that somebody needs to pay. */
const LEAST_MS = 60_000;

const over = ['BOOKED', 'CANCELLED'];

/**
 * Until when times are held; 0 if they aren't any more. Holding other times, here or on another phone, releases these, and
 * booked ones aren't held either.
 */
const heldUntil = (id: string) =>
  sendRequest(getBookingDetail, { params: { id } }).then(
    booking =>
      booking && !over.includes(booking.status?.toUpperCase() ?? '') ? (holdEnd(booking) ?? Infinity) : 0,
    (error: ApiError) => {
      if (isTransientError(error)) throw error;
      return 0;
    },
  );

/** Whether any of this has gone from the cart: another phone has booked it, or taken it out. */
async function isGoneFromCart(wanted: readonly CareCartItem[]) {
  const { items = [] } = (await readCareCart()) ?? {};
  const left = new Set(items.map(({ productId }) => String(productId)));
  return wanted.some(({ productId }) => !left.has(String(productId)));
}

/** The fields that are needed of visits whose payment has begun. */
interface PaidVisits {
  id: string;
  isHeld: boolean;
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
  const { screen_name } = (useRoute().params ?? {}) as ScreenViewParams;
  const held = useRef<{ wish: string; id: string; until: number }>(undefined);
  const areKept = () => !!held.current && held.current.until >= Date.now() + LEAST_MS;
  // Held times aren't among the free ones: reading the list again would lose the choice.
  useOnReturn(() => {
    if (!areKept()) readTimes();
  });

  /** Whether these are booked already, or gone from the cart, here or on another phone. Then that is shown. */
  async function isOver(items: readonly CareCartItem[]) {
    const booked = await bookedUnheard();
    if (!booked && !(await isGoneFromCart(items))) return false;
    // Whoever has gone elsewhere meanwhile finds it with the next press.
    if (!isFocused()) return true;
    if (!booked) navigate('HCCart', undefined, { pop: true });
    else {
      showBooked(booked.toBook, booked.seen);
      informationToast(getLocalizedText('Payment.arrived'));
    }
    return true;
  }

  /**
   * Makes sure that the times are held. That releases all others, so their payments come first: false if one of them has
   * led away.
   */
  async function hold(request: BlockSlotRequest, wish: string) {
    const row = (await loadPurchaseAdapter('care')) as PurchaseAdapter<PaidVisits, { wish: string }>;
    const begun = await findBlockingOrder(
      row,
      await orderFingerprint(row, { wish }),
      ({ thing }) => thing.isHeld,
    );
    if (begun?.isCommitted) {
      if (isFocused()) row.showResult({ end: 'unknown' }, begun.payment);
      return false;
    }
    const id = begun?.payment.thing.id ?? (held.current?.wish === wish ? held.current.id : undefined);
    held.current = id ? { wish, id, until: await heldUntil(id) } : undefined;
    if (areKept()) return true;
    const until = Date.now() + HOLD_MS;
    held.current = { wish, id: await sendRequest(blockSlot, { params: request }), until };
    return true;
  }

  return useMutation(async ({ patient, address, items, visits }: Wanted) => {
    const request = buildBlockRequest(patient, address, items, visits);
    const wish = await digest(JSON.stringify(request));
    try {
      if (await isOver(items)) return false;
      if (!(await hold(request, wish))) return true;
    } catch (error) {
      careFailureToast(error);
      // Somebody else may have been quicker.
      readTimes();
      return false;
    }
    // Whoever has gone elsewhere meanwhile isn't led away from there.
    if (isFocused())
      navigate('HomecareCheckout', { tempID: held.current!.id, wish, referrer_page: screen_name });
    return true;
  });
}
