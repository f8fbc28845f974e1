import type { PatientCall, Service } from '../../doors.ts';
import { cartCalled, cartOf, cartRecord } from '../../pharmacy/carts.ts';
import { coupons, couponValue } from '../../pharmacy/coupons.ts';
import { placeOrder } from '../../pharmacy/orders.ts';
import { offerItem } from '../../pharmacy/records.ts';
import { refuse } from '../../refusals.ts';
import { partnerPaymentOptions } from '../packages/partnerPackages.ts';

const modes = ['COD', 'ADD_NEW_CARD', 'SAVED_CARD'];

const noSuchPayment = () =>
  refuse(404, { en: 'There is no such payment.', ar: 'عملية الدفع هذه غير موجودة.' });

/** The payment of one's own order. */
function paymentOf({ state, account }: PatientCall, reference?: string) {
  const payment = state.orders[reference ?? ''];
  if (payment?.userId !== account.patientId) throw noSuchPayment();
  return payment;
}

const outcomes: Record<string, string> = { CAPTURED: 'SUCCESS', FAILED: 'FAILED' };

/** From the pharmacy's cart to an order that is paid. */
export const pharmacyCheckout: Service = ({ patients }, at) => {
  const to = (path: string) => at.BASE_URL + path;

  patients.put(to(at.COUPONS_ACTION(':id')), call => {
    const cart = cartCalled(call, call.path.id);
    const code = `${call.body.coupon_code ?? ''}`.trim().toUpperCase();
    const { sub_total } = cartRecord(call, { ...cart, coupon: undefined }).body;
    if (!couponValue(code, sub_total))
      throw refuse(400, { en: 'This coupon isn’t valid for your cart.', ar: 'هذه القسيمة غير صالحة لسلتك.' });
    cart.coupon = code;
    return cartRecord(call, cart);
  });
  patients.delete(to(at.COUPONS_ACTION(':id')), call => {
    const cart = cartCalled(call, call.path.id);
    delete cart.coupon;
    return cartRecord(call, cart);
  });
  patients.post(to(at.LIST_OF_COUPON_CODE_URL), call => {
    const { total = cartRecord(call, cartOf(call)).body.total } = call.body;
    return {
      status: 200,
      body: {
        promoBanners: [offerItem(call, 'deals')],
        coupons: coupons.map(({ code, description, from }) => ({
          title: code,
          description: call.say(description),
          isReferral: false,
          isApplicable: total >= from,
          errorMessage:
            total < from
              ? call.say({ en: `Your cart has to cost ${from}.`, ar: `يجب أن تبلغ قيمة سلتك ${from}.` })
              : undefined,
        })),
      },
    };
  });

  const paymentOptions = ({ state, account }: PatientCall) => ({
    status: 200,
    body: {
      options: [
        ...(state.savedCards[account.patientId] ?? []).map(card => ({
          paymentMode: 'SAVED_CARD',
          cardInformation: card,
        })),
        { paymentMode: 'ADD_NEW_CARD' },
        { paymentMode: 'COD' },
      ],
    },
  });
  patients.get(to(at.PAYMENT_OPTIONS), call =>
    call.query.businessUnitCode === 'CAREVIA' ? partnerPaymentOptions(call) : paymentOptions(call),
  );
  const choose = (call: PatientCall, cartId: string | undefined, mode: string) => {
    if (!modes.includes(mode))
      throw refuse(400, { en: 'One can’t pay that way.', ar: 'طريقة الدفع غير متاحة.' });
    const cart = cartCalled(call, cartId);
    cart.paymentMode = mode;
    return cart;
  };
  patients.get(to(at.SET_PAYMENT_METHOD_URL), call => ({
    status: 200,
    body: { paymentMode: choose(call, undefined, call.query.paymentMethodType ?? '').paymentMode },
  }));
  patients.put(to(at.SET_PAYMENT_MODE(':id')), call =>
    cartRecord(call, choose(call, call.path.id, call.body.payment_mode)),
  );

  patients.post(to(at.CREATE_ORDER(':id')), call => {
    const { id, reference } = placeOrder(call, call.path.id!, call.body.payment_mode);
    return {
      status: 200,
      body: {
        order_id: id,
        order_status: reference ? 'PENDING' : 'SUCCESS',
        payment_meta: reference && metaOf(call, reference),
      },
    };
  });

  const metaOf = ({ url }: PatientCall, reference: string) =>
    JSON.stringify({ reference, _links: { payment: { href: `${url.origin}/pay/${reference}` } } });
  for (const path of [
    at.EPHARMACY_INITIATE_PAYMENT,
    at.EPHARMACY_INITIATE_PAYMENT_V3,
    at.EPHARMACY_INITIATE_PAYMENT_V4,
    at.EPHARMACY_INITIATE_PAYMENT_V5,
  ])
    patients.post(to(path), call => {
      const order = call.state.placedOrders.find(({ id }) => id === call.body.transactionId);
      const { reference } = paymentOf(call, order?.reference);
      return { statusCode: '200', body: { payment_meta: metaOf(call, reference) } };
    });
  for (const path of [at.EPHARMACY_PAYMENT_CONFIRMATION, at.EPHARMACY_PAYMENT_CONFIRMATION_V3])
    patients.post(to(path), call => {
      const { state } = paymentOf(call, call.body.paymentTransactionId);
      return {
        statusCode: '200',
        body: { transactionStatus: outcomes[state] ?? 'PENDING', niStatus: state },
      };
    });
};
