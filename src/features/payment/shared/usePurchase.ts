import { useEffect, useState } from 'react';
import { SHORT_TIMEOUT_MS, withTimeout } from '@/base/helpers/promises';
import { onSessionEnd } from '@/base/helpers/sessionBound';
import { preloadScreen } from '@/base/navigation/createStack';
import { getLocalizedText } from '@/base/texts/text';
import { isTransientError, type ApiError } from '@/server/network/send';
import { informationToast } from '@/server/network/toasts';
import { removeUnreadResults, storedVersionOf, openPaymentsFor, savePayment } from '../data/openPayments';
import type { PaymentOrder } from '../data/payments';
import { announce, showUnreadPaidResult, announceSecondOrder } from '../logic/announcements';
import { cancelIfUnpaid } from '../logic/cancelIfUnpaid';
import { toPayment } from '../logic/existingPayments';
import { followPayments } from '../logic/followPayments';
import { withState } from '../logic/paymentState';
import { providerStatusOf } from '../logic/providerStatus';
import { findOrderToContinue, tryToCancelUnpaid, orderFingerprint } from './findBlockingOrder';
import { isPaidOnline } from './isPaidOnline';
import { registerOpenPage } from './openPages';
import { payFor } from './payFor';
import {
  isMoneyTaken,
  isResultAwaited,
  type PaymentResult,
  type PurchaseAdapter,
  type PaymentChoice,
} from './purchaseAdapter';
import { forgetUnansweredOrders, rememberUnansweredOrder, unansweredOrders } from './unansweredOrders';
import { usePlacedOrder } from './usePlacedOrder';

interface Options<Order> {
  /** An order that was placed before, and only has to be paid. */
  initialOrder?: Order;
  /** Called with the order once it is placed, and with nothing when it is cancelled or lost. */
  onOrderChange?: (order?: Order) => void;
}

interface BuyOptions<Order, Request> {
  request: () => Request;
  /** The amount that the buyer has seen. */
  shownAmount?: number;
  choice: PaymentChoice;
  /** Called right after the order was placed. */
  onPlaced?: (order: Order) => void;
  /** Called before the payment begins. */
  onPaying?: (order: Order) => void;
  /** After a refused card the buyer stays on the checkout, which offers to try again. */
  staysAfterRefusal?: boolean;
}

/** The order that the buyer is about to pay. */
interface OrderToPay<Order> {
  order: Order;
  /** An earlier order whose answer was lost is paid in the way that was chosen for it. */
  choice: PaymentChoice;
  fingerprint?: string;
  /** The order was placed just now. */
  isNew?: boolean;
  /** The order costs more than the buyer has seen. */
  hasHigherPrice?: boolean;
}

/** After these results the buyer stays on the checkout, which explains them. */
const endsOnCheckout: PaymentResult['end'][] = [
  'left',
  'awaitingConsent',
  'pageFailed',
  'priceChanged',
  'unpaidOrderGone',
  'notFound',
];
const staysOnCheckout = (result: PaymentResult) =>
  endsOnCheckout.includes(result.end) || (result.end === 'failed' && result.isOrderCancelled);

/** The payment that has led to a result. If the device no longer stores it, it is built from the result. */
function getPaymentOfResult<Order extends object>(
  adapter: PurchaseAdapter<Order>,
  order: Order,
  choice: PaymentChoice,
  result: PaymentResult<Order>,
) {
  const id = adapter.idOf(order);
  const answer = 'answer' in result ? result.answer : undefined;
  return (
    openPaymentsFor(adapter.kind, id).find(({ state }) => isMoneyTaken(state) || isResultAwaited(state)) ??
    toPayment(adapter, order, choice, { ...answer, reference: answer?.reference ?? id })
  );
}

/** Whether the payment has already begun on another phone that has placed the same order. */
const hasBegun = (paymentOrder: PaymentOrder) =>
  ['awaitingConsent', 'paid'].includes(providerStatusOf(paymentOrder));

/** Whether the price is higher than the one shown, or wasn't known then. */
const isPriceHigher = (price?: number, shownPrice?: number) =>
  price !== shownPrice && !(price! < shownPrice!);

/**
 * For a checkout: places an order at the price shown and takes the money for it, each exactly once. Returns the result
 * if the buyer stays on the checkout. Otherwise the screen with the result opens by itself: immediately, or, if the
 * buyer has gone to another screen, as soon as it interrupts nothing.
 */
export function usePurchase<Order extends object, Request>(
  adapter: PurchaseAdapter<Order, Request>,
  { initialOrder, onOrderChange }: Options<Order> = {},
) {
  const ordered = usePlacedOrder(initialOrder, onOrderChange);
  const [isWorking, setIsWorking] = useState(false);
  useEffect(() => onSessionEnd(() => setIsWorking(false)), []);
  /** Identifies this checkout. */
  const [checkout] = useState({});
  useEffect(() => {
    const id = () => {
      const order = ordered.getLastOrder();
      return order && adapter.idOf(order);
    };
    return registerOpenPage({ kind: adapter.kind, id, isCheckout: true });
  }, []);

  /**
   * Cancels the order, because the buyer wants something else instead. Returns false if the order may have been paid,
   * and so stays.
   */
  async function cancelOrder() {
    const order = ordered.getPlacedOrder();
    const isGone = !order || (await cancelIfUnpaid(adapter, order));
    if (isGone) ordered.setPlacedOrder();
    return isGone;
  }

  /** Whether the current order was placed for the same request. */
  async function isOrderedFor(request: Request) {
    const order = ordered.getPlacedOrder();
    const fingerprint = await orderFingerprint(adapter, request);
    return (
      !!order &&
      openPaymentsFor(adapter.kind, adapter.idOf(order)).some(
        payment => payment.requestFingerprint === fingerprint,
      )
    );
  }

  // If the payment comes with the order, another payment choice needs another order.
  const requestKey = (request: Request, { method, savedCard }: PaymentChoice) =>
    JSON.stringify([adapter.contentOf(request), adapter.includedPayment && [method, savedCard]]);

  /**
   * Finds out whether an earlier request whose answer was lost has placed an order, if the new request is meant to
   * replace it: the buyer must not get both. As long as the server doesn't answer, nothing else is ordered. An earlier
   * order that only waits for a card is cancelled.
   */
  async function recoverUnansweredOrder(
    request: Request,
    paymentChoice: PaymentChoice,
  ): Promise<Pick<OrderToPay<Order>, 'order' | 'choice'> | undefined> {
    const key = requestKey(request, paymentChoice);
    const unanswered = unansweredOrders<Request>(adapter.kind, checkout).find(
      unansweredOrder =>
        unansweredOrder.key !== key &&
        (unansweredOrder.checkout || adapter.replacesUnanswered?.(request, unansweredOrder.request)),
    );
    if (!unanswered) return undefined;
    const order = await adapter.findUnansweredOrder!(unanswered.request).catch((error: ApiError) => {
      if (isTransientError(error)) throw error;
      return undefined;
    });
    const waitsForCard = order && isPaidOnline(unanswered.choice.method) && adapter.amountOf(order) !== 0;
    const isGone = !order || (waitsForCard && (await tryToCancelUnpaid(adapter, order)));
    forgetUnansweredOrders(adapter.kind, unanswered.key);
    return isGone ? undefined : { order, choice: unanswered.choice };
  }

  /**
   * Places an order. Without an answer, the order may have been placed all the same. It stays remembered even if the
   * next attempt is refused: "taken" can mean that the first order holds the time.
   */
  async function placeOrder(request: Request, choice: PaymentChoice, shownAmount?: number) {
    const key = requestKey(request, choice);
    try {
      const order = await adapter.placeOrder(request);
      forgetUnansweredOrders(adapter.kind, key);
      return order;
    } catch (error) {
      const waitsForCard = isPaidOnline(choice.method) && shownAmount !== 0;
      if (adapter.findUnansweredOrder && isTransientError(error as ApiError))
        rememberUnansweredOrder({
          kind: adapter.kind,
          key,
          request,
          choice,
          checkout: waitsForCard ? checkout : undefined,
        });
      throw error;
    }
  }

  /**
   * Tells the buyer about an earlier order that exists besides this one, although its answer was lost. Called once the
   * result of this order has opened.
   */
  async function announceOtherOrder(order: Order) {
    const [unanswered] = unansweredOrders<Request>(adapter.kind);
    if (!unanswered || !adapter.findUnansweredOrder) return;
    try {
      const otherOrder = await withTimeout(
        SHORT_TIMEOUT_MS,
        adapter.findUnansweredOrder(unanswered.request, order),
      );
      forgetUnansweredOrders(adapter.kind, unanswered.key);
      if (otherOrder && adapter.idOf(otherOrder) !== adapter.idOf(order))
        await announceSecondOrder(adapter, otherOrder);
    } catch {
      // The app looks for the earlier order again after the next one.
    }
  }

  /**
   * Finds the order that the buyer has to continue with, or places a new one. Returns undefined if the buyer is told
   * instead that another order is paid.
   */
  async function findOrPlaceOrder(
    options: BuyOptions<Order, Request>,
  ): Promise<OrderToPay<Order> | undefined> {
    const { choice, shownAmount } = options;
    const current = ordered.getPlacedOrder();
    if (current) return { order: current, choice };
    if (showUnreadPaidResult(adapter)) return undefined;
    const request = options.request();
    const fingerprint = await orderFingerprint(adapter, request);
    const earlierOrder = await findOrderToContinue(adapter, request, fingerprint);
    const recoveredOrder = earlierOrder ? undefined : await recoverUnansweredOrder(request, choice);
    if (recoveredOrder) {
      ordered.setPlacedOrder(recoveredOrder.order);
      informationToast(getLocalizedText('Payment.arrived'));
      return { ...recoveredOrder, fingerprint };
    }
    const order = earlierOrder?.payment.order ?? (await placeOrder(request, choice, shownAmount));
    ordered.setPlacedOrder(order);
    if (!earlierOrder) saveIncludedPayment(order, choice, fingerprint);
    options.onPlaced?.(order);
    const hasHigherPrice = !earlierOrder?.isCommitted && isPriceHigher(adapter.amountOf(order), shownAmount);
    return { order, choice, fingerprint, isNew: !earlierOrder, hasHigherPrice };
  }

  /** Stores the payment that the server has opened together with an order. */
  function saveIncludedPayment(order: Order, choice: PaymentChoice, fingerprint?: string) {
    const included = adapter.includedPayment?.(order);
    // Without a reference the app couldn't ask about the payment, so it doesn't count yet.
    if (!included?.reference) return;
    const payment = { ...toPayment(adapter, order, choice, included), requestFingerprint: fingerprint };
    if (!storedVersionOf(payment))
      savePayment(payment.id, withState(payment, hasBegun(included) ? 'atBank' : 'new'));
  }

  /** Tells the buyer how a payment has ended, unless the checkout does this. */
  function showResult(
    result: PaymentResult<Order>,
    { order, choice }: OrderToPay<Order>,
    staysAfterRefusal = false,
  ) {
    const { end } = result;
    const isOnCheckout = ordered.isScreenFocused();
    if (end === 'notFound' || end === 'awaitingConsent')
      informationToast(getLocalizedText(end === 'notFound' ? 'Payment.unseen' : 'Payment.asking'));
    // A buyer who has gone to another screen may believe that the order is paid.
    if ((end === 'left' || end === 'pageFailed') && !isOnCheckout)
      informationToast(getLocalizedText(adapter.abandonedText ?? 'Payment.nothingCharged'));
    if (end === 'failed' && staysAfterRefusal && isOnCheckout) return;
    if (staysOnCheckout(result) && (isOnCheckout || end !== 'failed')) return;
    if (end !== 'unpaid') {
      // This result includes everything that the background checks have found out about the payment meanwhile.
      removeUnreadResults(adapter.kind, adapter.idOf(order));
      if (!isOnCheckout) announce(adapter, getPaymentOfResult(adapter, order, choice, result), result);
      else
        adapter.showResult(result, {
          order: (end === 'paid' && result.order) || order,
          method: choice.method,
        });
    }
    void announceOtherOrder(order);
  }

  /**
   * Throws the error of the request that places the order. Returns undefined if the buyer is told instead that another
   * order is paid.
   */
  async function buy(options: BuyOptions<Order, Request>): Promise<PaymentResult<Order> | undefined> {
    setIsWorking(true);
    adapter.resultScreens.forEach(preloadScreen);
    try {
      const orderToPay = await findOrPlaceOrder(options);
      if (!orderToPay) return undefined;
      const { order, choice, fingerprint, isNew, hasHigherPrice } = orderToPay;
      // Show a higher price before the buyer pays.
      if (hasHigherPrice) return { end: 'priceChanged', order };
      options.onPaying?.(order);
      const result = await payFor(adapter, order, {
        paymentChoice: choice,
        fingerprint,
        isCheckoutFocused: ordered.isScreenFocused,
        // While the payment page is open, nothing needs to cover the checkout.
        onPageOpenChange: isOpen => setIsWorking(!isOpen),
      });
      if (result.end === 'needsNewOrder') {
        // Cancel the order and place it again, once, to get a new payment.
        if (isNew || !(await cancelOrder())) return { end: 'pageFailed' };
        return await buy(options);
      }
      if (result.end === 'priceChanged') ordered.setPlacedOrder(result.order);
      if (result.end === 'unpaidOrderGone' || (result.end === 'failed' && result.isOrderCancelled))
        ordered.setPlacedOrder();
      showResult(result, orderToPay, options.staysAfterRefusal);
      return result;
    } finally {
      setIsWorking(false);
      followPayments();
    }
  }
  return { ...ordered, isWorking, buy, cancelOrder, isOrderedFor };
}
