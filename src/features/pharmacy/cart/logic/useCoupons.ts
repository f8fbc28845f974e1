import { useState } from 'react';
import { useSelector } from 'react-redux';
import { createEvent } from '@/base/analytics/events';
import { GA_LOG_EVENT_CHECKOUT } from '@/base/analytics/names/pharmacyEvents';
import { GA_LOG_EVENT_VELMO_CATEGORY } from '@/base/analytics/names/pharmacyNames';
import { handleErrorMessage } from '@/base/helpers/errors';
import { loggedInUserSelector } from '@/base/store/slices/userPreferences';
import { getLocalizedText } from '@/base/texts/text';
import type { ApiError } from '@/server/network/send';
import { concernsNobody, failureToast, successToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { applyCouponCode, deleteCouponCode, listOfCouponCode, type Coupon } from '../../data/checkout';
import type { PharmacyCart } from '../../data/pharmacyCart';
import { withCustomer } from '../../shared/cart';
import { cartView, type CartView } from '../../shared/cartView';
import { contactOf } from '../../shared/contactOf';

/** What coupons have to fit. Medicines on prescription never count. */
function wantedOf(cart: PharmacyCart, { groups }: CartView) {
  const others = groups.filter(({ kind }) => kind !== 'rx');
  return {
    total: cart.sub_total,
    shipments: others.map(({ delivery_type }) => delivery_type),
    items: others.flatMap(({ items }) =>
      items.map(item => ({
        product: {
          sku: item.sku,
          brandId: item.brand_details?.brandId,
          salePrice: item.sale_price,
          basePrice: item.base_price,
          categoryIds: item.category_ids,
        },
        quantity: item.qty,
      })),
    ),
  };
}

/** Those that fit come first, and before them one from a friend. */
const inOrder = (coupons: readonly Coupon[]) => {
  const rank = ({ isApplicable, isReferral }: Coupon) => (isApplicable ? (isReferral ? 0 : 1) : 2);
  return coupons.filter(({ title }) => title).toSorted((one, other) => rank(one) - rank(other));
};

/** The coupons for a cart, and how to use one. `onChange`: the cart costs something else now. */
export function useCoupons(cart: PharmacyCart, page: 'CART' | 'CHECKOUT', onChange: () => void) {
  const user = useSelector(loggedInUserSelector());
  const { userId } = user;
  const [fault, setFault] = useState('');
  const view = cartView(cart);
  const params = {
    ...wantedOf(cart, view),
    userId,
    ...contactOf(user),
    moduleName: 'EPHARMACY',
    onlyApplicable: false,
    promoBannerType: page === 'CART' ? ['bank_offers', 'others'] : ['bank_offers'],
    couponSubType: ['coupons', 'bank_coupons'],
  };
  const list = useRead(userId ? params : null, wanted =>
    ask(listOfCouponCode, { params: wanted, showLoader: false }),
  );
  const known = inOrder(list.data?.body?.coupons ?? []);

  function report(name: string, fields: object) {
    void createEvent(name, {
      pellio_category: GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY,
      currency: cart.currency,
      ...fields,
    });
  }

  const apply = useAct(async (code: string) => {
    const wanted = { cartId: cart.cart_id, couponCode: code.trim(), page };
    setFault('');
    try {
      const { status, body } = await ask(applyCouponCode, {
        params: withCustomer(wanted, true),
        showLoader: false,
      });
      if (status !== 200)
        throw { data: { message: getLocalizedText('EPharmacyCheckout.enterValidCodeError') } };
      successToast(getLocalizedText('EPharmacyCheckout.applyCouponCodeSuccess'));
      report(GA_LOG_EVENT_CHECKOUT.APPLY_COUPON, {
        coupon_name: code,
        coupon_discount: body && cartView(body).couponDiscount,
      });
      onChange();
      return true;
    } catch (error) {
      if (concernsNobody(error)) return false;
      const own = known.find(({ title }) => title.toLowerCase() === wanted.couponCode.toLowerCase());
      setFault(
        handleErrorMessage(error as ApiError) ||
          own?.errorMessage ||
          list.data?.body?.defaultErrorMessage ||
          '',
      );
      return false;
    }
  });

  const remove = useAct(async () => {
    const wanted = { cartId: cart.cart_id, cartType: 'AE', page };
    try {
      const { status } = await ask(deleteCouponCode, {
        params: withCustomer(wanted, false),
        showLoader: false,
      });
      if (status !== 200) throw new Error('It is still there');
      successToast(getLocalizedText('EPharmacyCheckout.applyCouponCodeRemoved'));
      report(GA_LOG_EVENT_CHECKOUT.REMOVE_COUPON, {
        coupon_name: view.coupon,
        coupon_discount: view.couponDiscount,
      });
      onChange();
    } catch (error) {
      failureToast(error);
    }
  });

  return {
    isGuest: !userId,
    known,
    applied: view.coupon,
    discount: view.couponDiscount,
    fault,
    forgetFault: () => setFault(''),
    isActing: apply.isActing || remove.isActing,
    apply: apply.run,
    remove: () => void remove.run(),
  };
}
export type Coupons = ReturnType<typeof useCoupons>;
