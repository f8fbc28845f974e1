/*
 * Takes a cart through coupon, payment mode and order, and then reports on the payment. The cart
 * routes change the cart and answer with its full record. Once placeOrder has made an order, the
 * later routes find it again with getOrderAndPayment, and toAnswer and getConfirmation translate
 * its state for the app. An order's state comes from stateOf at the time of the call, while a
 * payment is found in `state.orders` under the order's reference.
 */
import { priceCart } from '../../pharmacy/cartLines.ts';
import { cartRecord } from '../../pharmacy/cartRecord.ts';
import { getCart, readCart } from '../../pharmacy/carts.ts';
import { placeOrder } from '../../pharmacy/checkout.ts';
import { coupons, getCouponFault, getOfferedCoupons, describeCoupon } from '../../pharmacy/coupons.ts';
import { stateOf } from '../../pharmacy/orderState.ts';
import { paymentModes, paymentOptions } from '../../pharmacy/paymentOptions.ts';
import { isPaymentClosed } from '../../pharmacy/payOrder.ts';
import { getPictureUrl } from '../../pharmacy/records.ts';
import type { PlacedOrder } from '../../records.ts';
import { refuse } from '../../refusals.ts';
import { getBody, type PatientCall, type Service } from '../../routers.ts';
import { partnerPaymentOptions } from '../packages/partnerPackages.ts';
import { orderRecord } from '../payment/payments.ts';

const noSuchPayment = () =>
  refuse(404, { en: 'There is no such payment.', ar: 'عملية الدفع هذه غير موجودة.' });

/** The user's own online order. The request contains the id of the order or of one of its payments. */
function getOrderAndPayment({ state, account, body }: PatientCall) {
  // `getBody` needs only the body, so the parts of the call taken apart above are enough.
  const { transactionId, paymentTransactionId: reference = '' } = getBody<Partial<Record<string, string>>>({
    body,
  });
  // A payment reference wins over transactionId. The payment's appointmentId then holds the id of
  // the pharmacy order it belongs to.
  const orderId = reference ? state.orders[reference]?.appointmentId : transactionId;
  const order = state.placedOrders.find(({ id }) => id === orderId);
  // If no order was found, its patientId is undefined and differs from the account's, so a missing
  // order and another person's order get the same 404. After this line the order is known to
  // exist.
  if (order?.patientId !== account.patientId) throw noSuchPayment();
  // The payment is undefined for an order without a reference, and callers must allow for that.
  return { order, payment: state.orders[reference || (order.reference ?? '')] };
}

/** Coupons open the pharmacy's home page, since they are valid for all products. */
const pharmacyLink = 'onevelmo://online-pharmacy';

/**
 * Has an entry for each state that stateOf can return here. A new state needs an entry too, or the
 * confirmation would lack its order_status.
 */
const orderStatus = { PLACED: 'SUCCESS', PENDING: 'PENDING', FAILED: 'FAILED', CANCELLED: 'CANCELLED' };
const paymentFailedText = { en: 'Your payment didn’t go through.', ar: 'لم تتم عملية الدفع.' };

/** Coupons, payment options, orders and payments of the pharmacy. */
export const pharmacyCheckout: Service = ({ visitors, patients }, endpoints) => {
  const getUrl = (path: string) => endpoints.BASE_URL + path;

  visitors.put(getUrl(endpoints.COUPONS_ACTION(':id')), call => {
    const cart = getCart(call, call.pathParams.id);
    // Codes are compared in capitals without outer spaces, so ' save5 ' is looked up as 'SAVE5'. A
    // missing code becomes an empty text and goes through the same check.
    const code = `${call.body.coupon_code ?? ''}`.trim().toUpperCase();
    const fault = getCouponFault(call, cart, code, priceCart(call, cart).discountable);
    // The refusal comes before the assignment, so a code that doesn't fit leaves the previous
    // coupon in place.
    if (fault) throw refuse(400, fault);
    cart.coupon = code;
    return cartRecord(call, cart);
  });
  visitors.delete(getUrl(endpoints.COUPONS_ACTION(':id')), call => {
    const cart = getCart(call, call.pathParams.id);
    delete cart.coupon;
    return cartRecord(call, cart);
  });

  visitors.post(getUrl(endpoints.LIST_OF_COUPON_CODE_URL), call => {
    const { translate } = call;
    const cart = readCart(call);
    // The cart is priced once, and the same discountable amount is used to judge every coupon in
    // the list.
    const { discountable } = priceCart(call, cart);
    const list = getOfferedCoupons(call, cart.id).map(coupon => {
      const { code, terms, isReferral = false } = coupon;
      const description = translate(describeCoupon(call, coupon));
      // This is the check that applying a coupon uses, so what the list shows as applicable agrees
      // with what the PUT route accepts for the same cart. Coupons that don't fit stay in the
      // list, with the reason.
      const fault = getCouponFault(call, cart, code, discountable);
      return {
        title: code,
        couponCode: code,
        subTitle: description,
        description,
        fullDescription: translate(terms),
        deepLinkUrlApp: pharmacyLink,
        deepLinkText: translate({ en: 'Products', ar: 'المنتجات' }),
        isReferral,
        isApplicable: !fault,
        errorMessage: fault && translate(fault),
      };
    });
    // Without a type the banner is shown. It is left out only if the type contains neither
    // 'others' nor 'bank_offers'.
    const bannerType = call.query.promoBannerType ?? 'others';
    // `coupons` and `rules` carry the same list. The banner shows the first coupon of the seed, so
    // there must be at least one.
    return {
      status: 200,
      body: {
        promoBanners: [
          {
            banner_id: 'coupon',
            title: coupons[0]!.code,
            subTitle: translate(describeCoupon(call, coupons[0]!)),
            iconImage: getPictureUrl(call, 'signs', 'badge-percent'),
            fullImageBanner: getPictureUrl(call, 'coupons', translate({ en: 'en', ar: 'ar' })),
            couponCode: coupons[0]!.code,
            deepLinkUrl: pharmacyLink,
            ruleId: 1,
          },
        ].filter(() => /others|bank_offers/.test(bannerType)),
        coupons: list,
        rules: list,
        defaultErrorTitle: translate({ en: 'This coupon doesn’t fit', ar: 'هذه القسيمة غير مناسبة' }),
        defaultErrorMessage: translate({
          en: 'Please check the code, or choose another coupon.',
          ar: 'يرجى التحقق من الرمز أو اختيار قسيمة أخرى.',
        }),
      },
    };
  });

  // Requests of the unit CAREVIA get the options for partner packages. The others get the
  // pharmacy's own, computed for an amount of 0 and not for the cart's total.
  visitors.get(getUrl(endpoints.PAYMENT_OPTIONS), call =>
    call.query.businessUnitCode === 'CAREVIA'
      ? partnerPaymentOptions(call)
      : { status: 200, body: { options: paymentOptions(call, 0) } },
  );
  // The mode is checked before the cart is touched, so an unknown one changes nothing.
  const setPaymentMode = (call: PatientCall, cartId: string | undefined, mode: string) => {
    if (!paymentModes.includes(mode))
      throw refuse(400, {
        en: 'This way to pay isn’t available. Please choose another.',
        ar: 'طريقة الدفع غير متاحة. يرجى اختيار طريقة أخرى.',
      });
    const cart = getCart(call, cartId);
    cart.paymentMode = mode;
    return cart;
  };
  // This route changes the cart although it is a GET. It has no cart id, so getCart receives
  // undefined.
  patients.get(getUrl(endpoints.SET_PAYMENT_METHOD_URL), call => {
    setPaymentMode(call, undefined, call.query.paymentMethodType ?? '');
    return {};
  });
  patients.put(getUrl(endpoints.SET_PAYMENT_MODE(':id')), call =>
    cartRecord(call, setPaymentMode(call, call.pathParams.id, String(call.body.payment_mode))),
  );

  const toAnswer = (call: PatientCall, order: PlacedOrder) => {
    const { id, reference } = order;
    // Any state other than PLACED is reported as PENDING here, failed and cancelled orders
    // included. The precise result comes from getConfirmation.
    const isPaid = stateOf(call.state, order, call.now) === 'PLACED';
    // Without a reference this address is meaningless, which is why it is sent only together with
    // one and only while the order isn't paid.
    const page = `${call.url.origin}/pay/${reference}`;
    const payment = reference ? call.state.orders[reference] : undefined;
    return {
      order_id: id,
      transactionId: id,
      order_status: isPaid ? 'SUCCESS' : 'PENDING',
      ...(reference && !isPaid && { payment_url: page, payment_processing_url: `${page}/processing` }),
      // If the buyer has already confirmed the payment on the phone, the app needs only the payment page.
      ...(payment && !payment.isAgreed && { payment_meta: JSON.stringify(orderRecord(call, payment)) }),
    };
  };
  patients.post(getUrl(endpoints.CREATE_ORDER(':id')), call => ({
    status: 200,
    body: toAnswer(call, placeOrder(call, call.pathParams.id!, call.body)),
  }));
  // All four versions share one answer. It starts no new payment but repeats the links of the
  // order's existing one.
  for (const path of [
    endpoints.EPHARMACY_INITIATE_PAYMENT,
    endpoints.EPHARMACY_INITIATE_PAYMENT_V3,
    endpoints.EPHARMACY_INITIATE_PAYMENT_V4,
    endpoints.EPHARMACY_INITIATE_PAYMENT_V5,
  ])
    patients.post(getUrl(path), call => ({
      statusCode: '200',
      body: toAnswer(call, getOrderAndPayment(call).order),
    }));

  // The status FAILED with another `niStatus` means that the result isn't known yet. The app then asks again.
  const getConfirmation = (call: PatientCall) => {
    const { order, payment } = getOrderAndPayment(call);
    // The order of the cases matters. An order without a payment counts as CAPTURED, so the app
    // sees SUCCESS. A closed payment is FAILED whatever its own state says. Otherwise the
    // payment's state is passed on, and unless that is CAPTURED, transactionStatus is FAILED.
    const niStatus = !payment ? 'CAPTURED' : isPaymentClosed(call, payment) ? 'FAILED' : payment.state;
    // Only a final failure brings the error text and `showCod`, which says as text, 'true' or
    // 'false', whether COD is among the options for this order's total.
    const hasFailed = niStatus === 'FAILED';
    return {
      statusCode: '200',
      ...(hasFailed && {
        showCod: `${paymentOptions(call, order.total).some(({ paymentMode }) => paymentMode === 'COD')}`,
      }),
      body: {
        transactionStatus: niStatus === 'CAPTURED' ? 'SUCCESS' : 'FAILED',
        niStatus,
        order_status: orderStatus[stateOf(call.state, order, call.now)],
        errorMessage: hasFailed ? call.translate(paymentFailedText) : undefined,
      },
    };
  };
  // Both versions use the same handler, so they can't give different results for one payment.
  patients.post(getUrl(endpoints.EPHARMACY_PAYMENT_CONFIRMATION), getConfirmation);
  patients.post(getUrl(endpoints.EPHARMACY_PAYMENT_CONFIRMATION_V3), getConfirmation);
};
