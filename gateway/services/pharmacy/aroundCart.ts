import type { Service, VisitorCall } from '../../doors.ts';
import { cartNow } from '../../pharmacy/carts.ts';
import { bestSellers, boughtWith, items } from '../../pharmacy/lists.ts';
import { offerItem } from '../../pharmacy/records.ts';

/** What stands around a cart: things that go well with it, and a banner. */
export const aroundCart: Service = ({ visitors }, at) => {
  const to = (path: string) => at.BASE_URL + path;

  const inCart = (call: VisitorCall) => Object.keys(cartNow(call).lines);
  const goingWell = (call: VisitorCall, skus = inCart(call)) => {
    const near = boughtWith(skus);
    return items(call, near.length ? near : bestSellers().slice(0, 10));
  };
  visitors.get(to(at.CART_FILLERS), call => ({
    body: goingWell(call, call.query.skus?.split(',').filter(Boolean)),
  }));
  visitors.get(to(at.CART_RECOMMENDATIONS), call => {
    const from = Number(call.query.pageFrom) || 0;
    return { data: goingWell(call).slice(from, from + (Number(call.query.pageSize) || 10)) };
  });
  visitors.get(to(at.TOP_SELLING_PRODUCTS), call => ({
    data: { productList: items(call, bestSellers()) },
  }));
  visitors.get(to(at.GET_CART_MARKETING_BANNER), call => {
    const { id, mobile, redirectionUrl } = offerItem(call, 'vitamins');
    return { data: [{ banner_id: id, imageMobile: mobile, linkMobile: redirectionUrl }] };
  });
};
