import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get, post, type TokenRecord } from '@/server/network/send';
import { andPair } from './catalogueAddress';
import type { PharmacyProduct } from './types';

/** What somebody may mean who types a text. */
interface PharmacySuggestion {
  type: 'product' | 'category' | 'brand';
  id: string;
  title: string;
  url: string;
  image?: string;
  product?: PharmacyProduct;
}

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

interface Typed {
  query: string;
  productPageSize?: number | '';
  productPageFrom?: number | '';
}

/** The size of a page and its begin only count together. */
function paging({ productPageSize = '', productPageFrom = '' }: Typed) {
  if (productPageSize === '' || productPageFrom === '') return '';
  return andPair('productPageSize', `${productPageSize}`) + andPair('productPageFrom', `${productPageFrom}`);
}

const keep =
  <Term>(path: () => string) =>
  (term: Term, token: TokenRecord): Promise<{ correlationId?: string }> =>
    post(EndpointConst.SEARCH_TERM + path(), token, term);

export const suggestions = defineRequests('epharmacy', {
  searchTermProductInsertion: {
    command: 'SEARCH_TERM_PRODUCT_INSERTION',
    // Several can be sent at the same time.
    take: 'every',
    send: keep<ProductClick>(() => EndpointConst.SEARCH_TERM_PRODUCT_ENDPOINT),
  },
  searchTermInsertion: {
    command: 'SEARCH_TERM_INSERTION',
    take: 'every',
    send: keep<Record<string, unknown>>(() => EndpointConst.SEARCH_TERM_ENDPOINT),
  },
  getPharmacySearchAutoSuggestion: {
    command: 'GET_PHARMACY_SEARCH_AUTOSUGGESTION',
    // What is typed stands in the command itself.
    send: (_: void, token, typed: Typed): Promise<{ data?: PharmacySuggestion[] }> => {
      const query = `?query=${encodeURIComponent(typed.query)}${paging(typed)}`;
      return get(EndpointConst.BASE_URL + EndpointConst.GET_PHARMACY_SEARCH_AUTOSUGGESTION + query, token);
    },
    selectForSender: ({ data = [] }: { data?: PharmacySuggestion[] }) => data,
  },
});
