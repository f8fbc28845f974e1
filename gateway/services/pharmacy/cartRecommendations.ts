/*
 * Answers the product suggestions, the list of top sellers and the banner around the cart. Both
 * suggestion routes go through getMatchingProducts, which starts from SKUs, prefers products
 * bought together with them and falls back to ten best sellers.
 */
import { readCart } from '../../pharmacy/carts.ts';
import { getBestSellers, getBoughtTogether, toProductItems } from '../../pharmacy/lists.ts';
import { offerItem } from '../../pharmacy/records.ts';
import type { Service, VisitorCall } from '../../routers.ts';

/** Products that fit those in the cart, and a banner for the cart page. */
export const cartRecommendations: Service = ({ visitors }, endpoints) => {
  const getUrl = (path: string) => endpoints.BASE_URL + path;

  const getCartSkus = (call: VisitorCall) => Object.keys(readCart(call).lines);
  // The default applies only when the request has no `skus` at all. An empty `skus=` gives an
  // empty list and doesn't fall back to the cart.
  const getMatchingProducts = (call: VisitorCall, skus = getCartSkus(call)) => {
    const boughtTogether = getBoughtTogether(skus);
    return toProductItems(call, boughtTogether.length ? boughtTogether : getBestSellers().slice(0, 10));
  };
  visitors.get(getUrl(endpoints.CART_FILLERS), call => ({
    body: getMatchingProducts(call, call.query.skus?.split(',').filter(Boolean)),
  }));
  visitors.get(getUrl(endpoints.CART_RECOMMENDATIONS), call => {
    // `pageFrom` is an offset: pageFrom=5 and pageSize=3 give the items at indexes 5 to 7.
    const from = Number(call.query.pageFrom) || 0;
    return { data: getMatchingProducts(call).slice(from, from + (Number(call.query.pageSize) || 10)) };
  });
  visitors.get(getUrl(endpoints.TOP_SELLING_PRODUCTS), call => ({
    data: { productList: toProductItems(call, getBestSellers()) },
  }));
  visitors.get(getUrl(endpoints.GET_CART_MARKETING_BANNER), call => {
    const { id, mobile, redirectionUrl } = offerItem(call, 'vitamins');
    return { data: [{ banner_id: id, imageMobile: mobile, linkMobile: redirectionUrl }] };
  });
};
