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
import { sendRequest } from '@/server/network/sendRequest';
import { informationToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import type { BlockSlotRequest, VisitRequest } from '../../data/bookingRecord';
import { blockSlot, getBookingDetail } from '../../data/bookings';
import type { CareCartItem } from '../../data/cartRecord';
import { buildBlockRequest } from '../../logic/blockRequest';
import { careErrorToast } from '../../logic/careErrors';
import { findUnansweredBooking, showFoundBooking } from '../../logic/heldTimes';
import { HOLD_MS, holdEnd } from '../../logic/holdEnd';
import { readCareCart } from '../../shared/careCart';

/** The patient needs at least this time to pay. */
const MIN_REMAINING_MS = 60_000;

const endedStatuses = ['BOOKED', 'CANCELLED'];

/**
 * Until when times are held; 0 if they aren't held any more. Holding other times, here or on another phone, releases
 * these, and booked times aren't held either.
 */
const fetchHoldEnd = (id: string) =>
  sendRequest(getBookingDetail, { params: { id } }).then(
    booking =>
      booking && !endedStatuses.includes(booking.status?.toUpperCase() ?? '')
        ? (holdEnd(booking) ?? Infinity)
        : 0,
    (error: ApiError) => {
      if (isTransientError(error)) throw error;
      return 0;
    },
  );

/** Whether any of these services has disappeared from the cart: another phone has booked or removed it. */
async function isGoneFromCart(expectedItems: readonly CareCartItem[]) {
  const { items = [] } = (await readCareCart()) ?? {};
  const remainingIds = new Set(items.map(({ productId }) => String(productId)));
  return expectedItems.some(({ productId }) => !remainingIds.has(String(productId)));
}

/** The fields that are needed of visits whose payment has begun. */
interface PaidVisits {
  id: string;
  isHeld: boolean;
}

interface HoldParams {
  patient: Patient;
  address: SavedAddress;
  items: readonly CareCartItem[];
  visits: VisitRequest[];
}

/**
 * Holds times for a patient and opens the checkout. If nothing has changed since the last hold, that one is used again.
 * Resolves to false if the services are already booked or gone from the cart, or if a request has failed.
 * `refetchTimes` reads the free times again.
 */
export function useHold(refetchTimes: () => void) {
  const { navigate, isFocused } = useNavigation();
  const { screen_name } = (useRoute().params ?? {}) as ScreenViewParams;
  const currentHold = useRef<{ requestDigest: string; id: string; until: number }>(undefined);
  const isHoldValid = () =>
    !!currentHold.current && currentHold.current.until >= Date.now() + MIN_REMAINING_MS;
  // Held times aren't among the free ones: reading the list again would lose the patient's selection.
  useOnReturn(() => {
    if (!isHoldValid()) refetchTimes();
  });

  /**
   * Shows that these services are booked already, or gone from the cart, here or on another phone. Returns whether they
   * are.
   */
  async function showIfAlreadyBooked(items: readonly CareCartItem[]) {
    const foundBooking = await findUnansweredBooking();
    if (!foundBooking && !(await isGoneFromCart(items))) return false;
    // A patient who has gone to another screen meanwhile learns this with the next press.
    if (!isFocused()) return true;
    if (!foundBooking) navigate('HCCart', undefined, { pop: true });
    else {
      showFoundBooking(foundBooking.toBook, foundBooking.status);
      informationToast(getLocalizedText('Payment.arrived'));
    }
    return true;
  }

  /**
   * Makes sure that the times are held. This releases all other times, so their payments come first. If one of these
   * may still take money, its screen opens instead, and this function returns false.
   */
  async function ensureHold(request: BlockSlotRequest, requestDigest: string) {
    const adapter = (await loadPurchaseAdapter('care')) as PurchaseAdapter<
      PaidVisits,
      { requestDigest: string }
    >;
    const blockingOrder = await findBlockingOrder(
      adapter,
      await orderFingerprint(adapter, { requestDigest }),
      ({ order }) => order.isHeld,
    );
    if (blockingOrder?.isCommitted) {
      if (isFocused()) adapter.showResult({ end: 'unknown' }, blockingOrder.payment);
      return false;
    }
    const id =
      blockingOrder?.payment.order.id ??
      (currentHold.current?.requestDigest === requestDigest ? currentHold.current.id : undefined);
    currentHold.current = id ? { requestDigest, id, until: await fetchHoldEnd(id) } : undefined;
    if (isHoldValid()) return true;
    const until = Date.now() + HOLD_MS;
    currentHold.current = { requestDigest, id: await sendRequest(blockSlot, { params: request }), until };
    return true;
  }

  return useMutation(async ({ patient, address, items, visits }: HoldParams) => {
    const request = buildBlockRequest(patient, address, items, visits);
    const requestDigest = await digest(JSON.stringify(request));
    try {
      if (await showIfAlreadyBooked(items)) return false;
      if (!(await ensureHold(request, requestDigest))) return true;
    } catch (error) {
      careErrorToast(error);
      // Another patient may have taken the time.
      refetchTimes();
      return false;
    }
    // Don't take the patient away from another screen that they have opened meanwhile.
    if (isFocused())
      navigate('HomecareCheckout', {
        tempID: currentHold.current!.id,
        requestDigest,
        referrer_page: screen_name,
      });
    return true;
  });
}
