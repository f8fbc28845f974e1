import type { Service, VisitorCall } from '../../routers.ts';
import { readCart } from '../../pharmacy/carts.ts';
import { getBestSellers, getBoughtTogether, toProductItems } from '../../pharmacy/lists.ts';
import { offerItem } from '../../pharmacy/records.ts';

/** What stands around a cart: things that go well with it, and a banner. */
export const aroundCart: Service = ({ visitors }, at) => {
  const to = (path: string) => at.BASE_URL + path;

  const inCart = (call: VisitorCall) => Object.keys(readCart(call).lines);
  const goingWell = (call: VisitorCall, skus = inCart(call)) => {
    const near = getBoughtTogether(skus);
    return toProductItems(call, near.length ? near : getBestSellers().slice(0, 10));
  };
  visitors.get(to(at.CART_FILLERS), call => ({
    body: goingWell(call, call.query.skus?.split(',').filter(Boolean)),
  }));
  visitors.get(to(at.CART_RECOMMENDATIONS), call => {
    const from = Number(call.query.pageFrom) || 0;
    return { data: goingWell(call).slice(from, from + (Number(call.query.pageSize) || 10)) };
  });
  visitors.get(to(at.TOP_SELLING_PRODUCTS), call => ({
    data: { productList: toProductItems(call, getBestSellers()) },
  }));
  visitors.get(to(at.GET_CART_MARKETING_BANNER), call => {
    const { id, mobile, redirectionUrl } = offerItem(call, 'vitamins');
    return { data: [{ banner_id: id, imageMobile: mobile, linkMobile: redirectionUrl }] };
  });
};
