import { getBody, type PatientCall, type Service } from '../../routers.ts';
import { priceCart } from '../../pharmacy/cartLines.ts';
import { cartRecord } from '../../pharmacy/cartRecord.ts';
import { getCart, readCart } from '../../pharmacy/carts.ts';
import { placeOrder } from '../../pharmacy/checkout.ts';
import { coupons, getCouponFault, getOfferedCoupons, describeCoupon } from '../../pharmacy/coupons.ts';
import { stateOf } from '../../pharmacy/orderState.ts';
import { isPaymentClosed } from '../../pharmacy/payOrder.ts';
import { paymentModes, paymentOptions } from '../../pharmacy/paymentOptions.ts';
import { getPictureUrl } from '../../pharmacy/records.ts';
import type { PlacedOrder } from '../../records.ts';
import { refuse } from '../../refusals.ts';
import { partnerPaymentOptions } from '../packages/partnerPackages.ts';
import { orderRecord } from '../payment/payments.ts';

const noSuchPayment = () =>
  refuse(404, { en: 'There is no such payment.', ar: 'عملية الدفع هذه غير موجودة.' });

/** One's own order that is paid online, by its number or by that of a payment that was begun for it. */
function orderPaid({ state, account, body }: PatientCall) {
  const { transactionId, paymentTransactionId: reference = '' } = getBody<Partial<Record<string, string>>>({
    body,
  });
  const wanted = reference ? state.orders[reference]?.appointmentId : transactionId;
  const order = state.placedOrders.find(({ id }) => id === wanted);
  if (order?.patientId !== account.patientId) throw noSuchPayment();
  return { order, payment: state.orders[reference || (order.reference ?? '')] };
}

/** Where a coupon leads: it counts for the whole shop. */
const shop = 'onevelmo://online-pharmacy';

const orderStatus = { PLACED: 'SUCCESS', PENDING: 'PENDING', FAILED: 'FAILED', CANCELLED: 'CANCELLED' };
const notPaid = { en: 'Your payment didn’t go through.', ar: 'لم تتم عملية الدفع.' };

/** From the pharmacy's cart to an order that is paid. */
export const pharmacyCheckout: Service = ({ visitors, patients }, at) => {
  const to = (path: string) => at.BASE_URL + path;

  visitors.put(to(at.COUPONS_ACTION(':id')), call => {
    const cart = getCart(call, call.pathParams.id);
    const code = `${call.body.coupon_code ?? ''}`.trim().toUpperCase();
    const fault = getCouponFault(call, cart, code, priceCart(call, cart).discountable);
    if (fault) throw refuse(400, fault);
    cart.coupon = code;
    return cartRecord(call, cart);
  });
  visitors.delete(to(at.COUPONS_ACTION(':id')), call => {
    const cart = getCart(call, call.pathParams.id);
    delete cart.coupon;
    return cartRecord(call, cart);
  });

  visitors.post(to(at.LIST_OF_COUPON_CODE_URL), call => {
    const { translate } = call;
    const cart = readCart(call);
    const { discountable } = priceCart(call, cart);
    const list = getOfferedCoupons(call, cart.id).map(coupon => {
      const { code, terms, isReferral = false } = coupon;
      const description = translate(describeCoupon(call, coupon));
      const fault = getCouponFault(call, cart, code, discountable);
      return {
        title: code,
        couponCode: code,
        subTitle: description,
        description,
        fullDescription: translate(terms),
        deepLinkUrlApp: shop,
        deepLinkText: translate({ en: 'Products', ar: 'المنتجات' }),
        isReferral,
        isApplicable: !fault,
        errorMessage: fault && translate(fault),
      };
    });
    const wanted = call.query.promoBannerType ?? 'others';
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
            deepLinkUrl: shop,
            ruleId: 1,
          },
        ].filter(() => /others|bank_offers/.test(wanted)),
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

  visitors.get(to(at.PAYMENT_OPTIONS), call =>
    call.query.businessUnitCode === 'CAREVIA'
      ? partnerPaymentOptions(call)
      : { status: 200, body: { options: paymentOptions(call, 0) } },
  );
  const choose = (call: PatientCall, cartId: string | undefined, mode: string) => {
    if (!paymentModes.includes(mode))
      throw refuse(400, {
        en: 'This way to pay isn’t available. Please choose another.',
        ar: 'طريقة الدفع غير متاحة. يرجى اختيار طريقة أخرى.',
      });
    const cart = getCart(call, cartId);
    cart.paymentMode = mode;
    return cart;
  };
  patients.get(to(at.SET_PAYMENT_METHOD_URL), call => {
    choose(call, undefined, call.query.paymentMethodType ?? '');
    return {};
  });
  patients.put(to(at.SET_PAYMENT_MODE(':id')), call =>
    cartRecord(call, choose(call, call.pathParams.id, String(call.body.payment_mode))),
  );

  const placed = (call: PatientCall, order: PlacedOrder) => {
    const { id, reference } = order;
    const isPaid = stateOf(call.state, order, call.now) === 'PLACED';
    const page = `${call.url.origin}/pay/${reference}`;
    const payment = reference ? call.state.orders[reference] : undefined;
    return {
      order_id: id,
      transactionId: id,
      order_status: isPaid ? 'SUCCESS' : 'PENDING',
      ...(reference && !isPaid && { payment_url: page, payment_processing_url: `${page}/processing` }),
      // If the buyer has already agreed to the payment on the phone, only its page is needed.
      ...(payment && !payment.isAgreed && { payment_meta: JSON.stringify(orderRecord(call, payment)) }),
    };
  };
  patients.post(to(at.CREATE_ORDER(':id')), call => ({
    status: 200,
    body: placed(call, placeOrder(call, call.pathParams.id!, call.body)),
  }));
  for (const path of [
    at.EPHARMACY_INITIATE_PAYMENT,
    at.EPHARMACY_INITIATE_PAYMENT_V3,
    at.EPHARMACY_INITIATE_PAYMENT_V4,
    at.EPHARMACY_INITIATE_PAYMENT_V5,
  ])
    patients.post(to(path), call => ({ statusCode: '200', body: placed(call, orderPaid(call).order) }));

  // FAILED with a `niStatus` that hasn't failed asks the application to try again: the end isn't known yet.
  const confirmation = (call: PatientCall) => {
    const { order, payment } = orderPaid(call);
    const niStatus = !payment ? 'CAPTURED' : isPaymentClosed(call, payment) ? 'FAILED' : payment.state;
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
        errorMessage: hasFailed ? call.translate(notPaid) : undefined,
      },
    };
  };
  patients.post(to(at.EPHARMACY_PAYMENT_CONFIRMATION), confirmation);
  patients.post(to(at.EPHARMACY_PAYMENT_CONFIRMATION_V3), confirmation);
};
