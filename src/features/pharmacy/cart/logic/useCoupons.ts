import { useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import {
  analyticsCouponRefused,
  analyticsCouponRemoved,
  type ReportedCoupon,
} from '@/base/analytics/events/coupons';
import { handleErrorMessage, isNotGenericAPIResponse } from '@/base/helpers/errors';
import { signedInAccount } from '@/base/store/patient';
import { getLocalizedText, useText } from '@/base/texts/text';
import { deviceEvents } from '@/platform/events';
import { warn } from '@/platform/haptics';
import type { ApiError } from '@/server/network/send';
import {
  isSilentError,
  errorMessageToast,
  errorToast,
  deferredToast,
  successToast,
} from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { inTurn } from '../../data/cartTurns';
import { applyCouponCode, deleteCouponCode, listOfCouponCode } from '../../data/checkout';
import type { PharmacyCart } from '../../data/pharmacyCart';
import { pageNow, updateCartErrorLogArray } from '../../logic/cartSteps';
import { withCustomer } from '../../shared/cart';
import { cartView, type CartView } from '../../shared/cartView';
import { contactOf } from '../../shared/contactOf';
import { pageOf } from '../../shared/surroundings';
import { couponLists } from './couponLists';
import {
  couponOf,
  forgetCoupon,
  isNewLoss,
  letGoOfCoupon,
  lostCoupon,
  rememberCoupon,
  reportCoupon,
  seeCoupon,
} from './usedCoupon';

/** What coupons have to fit. Medicines on prescription never count. */
function wantedOf(cart: PharmacyCart, { groups }: CartView) {
  const others = groups.filter(({ kind }) => kind !== 'rx');
  return {
    total: cart.sub_total,
    shipments: others.map(({ delivery_type = 'STANDARD' }) => delivery_type),
    items: others.flatMap(({ items }) =>
      items.map(item => ({
        product: {
          sku: item.sku,
          brandId: item.brand_details?.brandId,
          salePrice: item.sale_price,
          basePrice: item.base_price,
          categoryIds: item.category_ids,
        },
        quantity: item.qty ?? 1,
      })),
    ),
  };
}

/** The coupons for a cart, and how to apply one. `onChange` is called when the price may have changed. */
export function useCoupons(cart: PharmacyCart, page: 'CART' | 'CHECKOUT', onChange: () => void) {
  const t = useText();
  const { isFocused } = useNavigation();
  const user = useSelector(signedInAccount);
  const around = pageOf(useRoute().params);
  const [fault, setFault] = useState('');
  const [tried, setTried] = useState('');
  const view = cartView(cart);
  const params = {
    ...wantedOf(cart, view),
    userId: user.userId,
    ...contactOf(user),
    moduleName: 'EPHARMACY',
    onlyApplicable: false,
    promoBannerType: page === 'CART' ? ['bank_offers', 'others'] : ['bank_offers'],
    couponSubType: ['coupons', 'bank_coupons'],
  };
  useEffect(() => {
    reportCoupon(cart, around);
    seeCoupon(cart);
  }, [cart]);
  const list = useQuery(params, wanted =>
    sendRequest(listOfCouponCode, { params: wanted, showLoader: false }),
  );
  useEffect(() => deviceEvents.on('ReferralKnown', list.refetch), []);
  const told = list.data?.body;
  const lists = couponLists(told?.coupons);
  const called = (code = '') => lists.known.find(({ title }) => title.toLowerCase() === code.toLowerCase());

  const lost = lostCoupon(cart);
  const loss = lost
    ? [t('Coupons.lost', { code: lost }), called(lost)?.errorMessage].filter(Boolean).join(' ')
    : '';
  // The list, which says why, is read anew for each change of the cart.
  const canTell = !!lost && !list.isLoading;
  useEffect(() => {
    if (canTell && isFocused() && isNewLoss()) deferredToast(loss);
  }, [canTell]);

  /** Sends a change, and has the cart read right after it, so that nobody orders at the old price. */
  function change<Answer>(send: () => Promise<Answer>) {
    const answer = inTurn(send);
    onChange();
    return answer;
  }

  const apply = useMutation(async (typed: string, source: ReportedCoupon['source'] = '') => {
    const code = typed.trim();
    const own = called(code);
    const used = { code, source, isReferral: !!own?.isReferral };
    const wanted = { cartId: cart.cart_id, couponCode: code, page, userId: user.userId };
    setFault('');
    setTried(code);
    try {
      await change(() =>
        sendRequest(applyCouponCode, { params: withCustomer(wanted, true), showLoader: false }),
      );
      const title = own?.title ?? code;
      // Only one coupon counts, and the former one may have saved more.
      successToast(
        view.coupon
          ? getLocalizedText('Coupons.replaced', { code: title, former: view.coupon })
          : getLocalizedText('EPharmacyCheckout.applyCouponCodeSuccess', { couponCode: title }),
      );
      rememberCoupon(used);
      return true;
    } catch (error) {
      if (isSilentError(error)) return false;
      const { data } = error as ApiError;
      // If the refusal has no message, the list of coupons has one.
      const known =
        isNotGenericAPIResponse({ data }) &&
        !data.message &&
        (own?.errorMessage ||
          told?.defaultErrorMessage ||
          getLocalizedText('EPharmacyCheckout.enterValidCodeError'));
      const reason = known || handleErrorMessage({ data }) || '';
      // While a coupon is applied, there is no field for a code that could show the reason.
      if (view.coupon) errorMessageToast(reason);
      else setFault(reason);
      analyticsCouponRefused({ page: around, cart, tried: used, error: reason });
      return false;
    }
  });

  const remove = useMutation(async () => {
    const wanted = { cartId: cart.cart_id, cartType: 'AE', page, userId: user.userId };
    setFault('');
    letGoOfCoupon();
    try {
      await change(() =>
        sendRequest(deleteCouponCode, { params: withCustomer(wanted, false), showLoader: false }),
      );
      updateCartErrorLogArray(pageNow(), `coupon removed successfully: ${view.coupon}.`);
      successToast(getLocalizedText('EPharmacyCheckout.applyCouponCodeRemoved', { couponCode: view.coupon }));
      analyticsCouponRemoved(user.userId ? around : undefined, cart, couponOf(cart));
      forgetCoupon();
    } catch (error) {
      if (isSilentError(error)) return;
      updateCartErrorLogArray(pageNow(), `error removing coupon: ${view.coupon}.`);
      errorToast(error);
      warn();
    }
  });

  return {
    /** The page, for reports. */
    page: around,
    lists,
    isLoading: list.isLoading && !list.data,
    called,
    promotions: told?.promoBanners ?? [],
    applied: view.coupon,
    discount: view.couponDiscount,
    fault: fault || loss,
    forgetFault: () => setFault(''),
    isPending: apply.isPending || remove.isPending,
    /** The code that the server is looking at. */
    applying: apply.isPending ? tried : '',
    apply: apply.mutate,
    remove: () => void remove.mutate(),
  };
}
export type Coupons = ReturnType<typeof useCoupons>;
