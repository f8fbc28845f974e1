import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { requests } from '@/server/network/requests';
import { get, post, type TokenRecord } from '@/server/network/send';
import { andPair } from './catalogueAddress';
import type { PharmacyProduct } from './types';

/** What somebody may mean who types this. */
export interface PharmacySuggestion {
  type: 'product' | 'category' | 'brand';
  id: string;
  title: string;
  url: string;
  image?: string;
  product?: PharmacyProduct;
}

/** A product that somebody has opened or bought after a search. */
export interface ProductClick {
  /** That of the search's own record. */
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

/** Both or neither. */
function paging({ productPageSize = '', productPageFrom = '' }: Typed) {
  if (productPageSize === '' || productPageFrom === '') return '';
  return andPair('productPageSize', `${productPageSize}`) + andPair('productPageFrom', `${productPageFrom}`);
}

const record =
  <Term>(path: () => string) =>
  (term: Term, token: TokenRecord): Promise<{ correlationId?: string }> =>
    post(EndpointConst.SEARCH_TERM + path(), token, term);

export const suggestions = requests('epharmacy', {
  getPharmacySearchAutoSuggestion: {
    command: 'GET_PHARMACY_SEARCH_AUTOSUGGESTION',
    signal: 'GET_PHARMACY_SEARCH_AUTOSUGGESTION_API',
    // What is typed stands in the command itself.
    send: (_: void, token, typed: Typed): Promise<{ data?: PharmacySuggestion[] }> =>
      get(
        `${EndpointConst.BASE_URL}${EndpointConst.GET_PHARMACY_SEARCH_AUTOSUGGESTION}?query=${encodeURIComponent(typed.query)}${paging(typed)}`,
        token,
      ),
    gives: ({ data = [] }: { data?: PharmacySuggestion[] }) => data,
  },
  // Of several at a time none may be lost.
  searchTermInsertion: {
    command: 'SEARCH_TERM_INSERTION',
    serve: 'every',
    send: record<Record<string, unknown>>(() => EndpointConst.SEARCH_TERM_ENDPOINT),
  },
  searchTermProductInsertion: {
    command: 'SEARCH_TERM_PRODUCT_INSERTION',
    serve: 'every',
    send: record<ProductClick>(() => EndpointConst.SEARCH_TERM_PRODUCT_ENDPOINT),
  },
});
