import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { requests } from '@/server/network/requests';
import { post } from '@/server/network/send';

/** A product that somebody has opened or bought after a search. */
export interface ProductClick {
  /** The id of the search that has found the product. */
  correlationId?: string;
  clickType: 'PRODUCT' | 'ADD_TO_CART';
  type: 'products';
  moduleType: string;
  clickedOn: string;
  requestFrom: string;
  zone?: string;
}

export const suggestions = requests('epharmacy', {
  searchTermProductInsertion: {
    command: 'SEARCH_TERM_PRODUCT_INSERTION',
    // Several can be sent at the same time.
    serve: 'every',
    send: (click: ProductClick, token): Promise<{ correlationId?: string }> =>
      post(EndpointConst.SEARCH_TERM + EndpointConst.SEARCH_TERM_PRODUCT_ENDPOINT, token, click),
  },
});
