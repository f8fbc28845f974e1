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
import { sendRequest } from '@/server/network/sendRequest';
import {
  isSilentError,
  errorMessageToast,
  errorToast,
  deferredToast,
  successToast,
} from '@/server/network/toasts';
import { useLastData } from '@/server/network/useLastData';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { runInCartQueue } from '../../data/cartQueue';
import { applyCouponCode, deleteCouponCode, listOfCouponCode } from '../../data/checkout';
import type { PharmacyCart } from '../../data/pharmacyCart';
import { getCurrentRouteName, updateCartErrorLogArray } from '../../logic/cartLog';
import { getAnalyticsPage } from '../../shared/analyticsContext';
import { withCustomerAndZone } from '../../shared/cart';
import { cartView, type CartView } from '../../shared/cartView';
import { contactOf } from '../../shared/contactOf';
import { couponLists } from './couponLists';
import {
  couponOf,
  forgetCoupon,
  isFirstLossNotice,
  forgetSeenCoupon,
  lostCoupon,
  rememberCoupon,
  reportCoupon,
  rememberSeenCoupon,
} from './usedCoupon';

/** The part of a cart that coupons have to fit. Medicines on prescription never count. */
function cartConditions(cart: PharmacyCart, { groups }: CartView) {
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

/**
 * The coupons for a cart, and functions to apply and remove one. `onChange` is called when the price may have changed.
 */
export function useCoupons(cart: PharmacyCart, page: 'CART' | 'CHECKOUT', onChange: () => void) {
  const t = useText();
  const { isFocused } = useNavigation();
  const user = useSelector(signedInAccount);
  const analyticsPage = getAnalyticsPage(useRoute().params);
  const [refusalText, setRefusalText] = useState('');
  const [triedCode, setTriedCode] = useState('');
  const view = cartView(cart);
  const params = {
    ...cartConditions(cart, view),
    userId: user.userId,
    ...contactOf(user),
    moduleName: 'EPHARMACY',
    onlyApplicable: false,
    promoBannerType: page === 'CART' ? ['bank_offers', 'others'] : ['bank_offers'],
    couponSubType: ['coupons', 'bank_coupons'],
  };
  useEffect(() => {
    reportCoupon(cart, analyticsPage);
    rememberSeenCoupon(cart);
  }, [cart]);
  const query = useQuery(params, request =>
    sendRequest(listOfCouponCode, { params: request, showLoader: false }),
  );
  useEffect(() => deviceEvents.on('ReferralKnown', query.refetch), []);
  // After each change of the cart, the coupons stay until the new ones arrive.
  const couponData = useLastData(query.data, user.userId)?.body;
  const lists = couponLists(couponData?.coupons);
  const findCoupon = (code = '') =>
    lists.allCoupons.find(({ title }) => title.toLowerCase() === code.toLowerCase());

  const lostCode = lostCoupon(cart);
  const lossMessage = lostCode
    ? [t('Coupons.lost', { code: lostCode }), findCoupon(lostCode)?.errorMessage].filter(Boolean).join(' ')
    : '';
  // The list of coupons contains the reason. It is read again after each change of the cart.
  const canExplainLoss = !!lostCode && !query.isFetching;
  useEffect(() => {
    if (canExplainLoss && isFocused() && isFirstLossNotice()) deferredToast(lossMessage);
  }, [canExplainLoss]);

  /** Sends a change and reads the cart right after it, so that nobody orders at the old price. */
  function change<Answer>(send: () => Promise<Answer>) {
    const answer = runInCartQueue(send);
    onChange();
    return answer;
  }

  const apply = useMutation(async (typed: string, source: ReportedCoupon['source'] = '') => {
    const coupon = findCoupon(typed.trim());
    // The shop may distinguish capital letters.
    const code = coupon?.title ?? typed.trim();
    const usedCoupon = { code, source, isReferral: !!coupon?.isReferral };
    const couponParams = { cartId: cart.cart_id, couponCode: code, page, userId: user.userId };
    setRefusalText('');
    setTriedCode(code);
    try {
      await change(() =>
        sendRequest(applyCouponCode, { params: withCustomerAndZone(couponParams, true), showLoader: false }),
      );
      // Only one coupon counts, and the previous one may have saved more.
      successToast(
        view.coupon
          ? getLocalizedText('Coupons.replaced', { code, former: view.coupon })
          : getLocalizedText('EPharmacyCheckout.applyCouponCodeSuccess', { couponCode: code }),
      );
      rememberCoupon(usedCoupon);
      return true;
    } catch (error) {
      if (isSilentError(error)) return false;
      const { data } = error as ApiError;
      // If the refusal has no message, the list of coupons has one.
      const knownReason =
        isNotGenericAPIResponse({ data }) &&
        !data.message &&
        (coupon?.errorMessage ||
          couponData?.defaultErrorMessage ||
          getLocalizedText('EPharmacyCheckout.enterValidCodeError'));
      const reason = knownReason || handleErrorMessage({ data }) || '';
      // While a coupon is applied, there is no field for a code that could show the reason.
      if (view.coupon) errorMessageToast(reason);
      else setRefusalText(reason);
      analyticsCouponRefused({ page: analyticsPage, cart, coupon: usedCoupon, error: reason });
      return false;
    }
  });

  const remove = useMutation(async () => {
    const couponParams = { cartId: cart.cart_id, cartType: 'AE', page, userId: user.userId };
    setRefusalText('');
    forgetSeenCoupon();
    try {
      await change(() =>
        sendRequest(deleteCouponCode, {
          params: withCustomerAndZone(couponParams, false),
          showLoader: false,
        }),
      );
      updateCartErrorLogArray(getCurrentRouteName(), `coupon removed successfully: ${view.coupon}.`);
      successToast(getLocalizedText('EPharmacyCheckout.applyCouponCodeRemoved', { couponCode: view.coupon }));
      analyticsCouponRemoved(user.userId ? analyticsPage : undefined, cart, couponOf(cart));
      forgetCoupon();
    } catch (error) {
      if (isSilentError(error)) return;
      updateCartErrorLogArray(getCurrentRouteName(), `error removing coupon: ${view.coupon}.`);
      errorToast(error);
      warn();
    }
  });

  return {
    /** The page for reports. */
    page: analyticsPage,
    lists,
    isLoading: query.isFetching && !couponData,
    findCoupon,
    promotions: couponData?.promoBanners ?? [],
    applied: view.coupon,
    discount: view.couponDiscount,
    error: refusalText || lossMessage,
    clearError: () => setRefusalText(''),
    isPending: apply.isPending || remove.isPending,
    /** The code that is being applied. */
    applyingCode: apply.isPending ? triedCode : '',
    apply: apply.mutateAsync,
    remove: () => void remove.mutateAsync(),
  };
}
export type Coupons = ReturnType<typeof useCoupons>;
