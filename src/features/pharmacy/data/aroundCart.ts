import { store } from '@/base/store/handle';
import { getQuery } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { requests } from '@/server/network/requests';
import { get, post } from '@/server/network/send';
import { customer } from './catalogueAddress';
import { localCart } from './localCart';
import type { PharmacyCart } from './pharmacyCart';
import type { PharmacyProduct } from './types';

interface CartBanner {
  banner_id: string;
  imageMobile: string;
  linkMobile: string;
  couponCode?: string;
}

/** The list itself, or what holds it. */
interface Fillers {
  body?: PharmacyProduct[] | { data?: PharmacyProduct[] };
}
const fillersIn = ({ body }: Fillers) => (Array.isArray(body) ? body : (body?.data ?? []));

interface RxCart {
  body?: PharmacyCart;
}

const at = (path: string) => EndpointConst.BASE_URL + path;

/**
 * Requests for the surroundings of the cart: recommended products, banners, and the separate cart of a prescription.
 */
export const aroundCart = requests('epharmacy', {
  getCartFillers: {
    command: 'GET_CART_FILLERS',
    send: (wanted: { cart_id?: string; skus?: string; zone?: string } | undefined, token): Promise<Fillers> =>
      get(at(EndpointConst.CART_FILLERS) + getQuery(wanted), token),
    gives: fillersIn,
    after: (answer: Fillers) => void store.dispatch(localCart.setCartFillersData(fillersIn(answer))),
  },
  getCartMarketingBanner: {
    command: 'GET_CART_MARKETING_BANNER',
    slot: 'getCartMarketBanner',
    owner: 'everyone',
    send: (_: void, token): Promise<{ data?: CartBanner[] }> =>
      get(at(EndpointConst.GET_CART_MARKETING_BANNER), token),
    gives: ({ data = [] }: { data?: CartBanner[] }) => data,
  },
  /** Creates the separate cart for medicines on prescription. */
  createRxCart: {
    command: 'CREATE_RX_CART',
    slot: 'createRxCart',
    serve: 'every',
    showsLoader: true,
    send: (
      {
        userId,
        zones = [],
        skus = [],
        cartId = '',
        ...rest
      }: { userId?: string; zones?: unknown; skus?: string[]; cartId?: string; page?: string },
      token,
    ): Promise<RxCart> =>
      post(
        at(EndpointConst.CREATE_RX_CART) + getQuery(rest),
        token,
        { zones, skus, cart_id: cartId },
        customer(userId),
      ),
    gives: ({ body }: RxCart) => body,
  },
  resetRxCart: { command: 'RESET_RX_CART', work: emptyRxCart },
});

function emptyRxCart(): void {
  store.dispatch(aroundCart.signals.createRxCart.success({}));
}

export const { getCartFillers, getCartMarketingBanner, createRxCart, resetRxCart } = aroundCart.commands;
