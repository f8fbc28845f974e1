import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, post, type TokenRecord } from '@/server/network/send';
import { extraParam } from './catalogueAddress';
import type { PharmacyProduct } from './types';

/** A suggestion for the text in the search field. */
interface PharmacySuggestion {
  type: 'product' | 'category' | 'brand';
  id: string;
  title: string;
  url: string;
  image?: string;
  product?: PharmacyProduct;
}

/** A product that the user has opened or bought after a search. */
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

interface SuggestionParams {
  query: string;
  productPageSize?: number | '';
  productPageFrom?: number | '';
}

/** The page's size and its first entry are valid only together. */
function paging({ productPageSize = '', productPageFrom = '' }: SuggestionParams) {
  if (productPageSize === '' || productPageFrom === '') return '';
  return (
    extraParam('productPageSize', `${productPageSize}`) + extraParam('productPageFrom', `${productPageFrom}`)
  );
}

const postSearchTerm =
  <Term>(path: () => string) =>
  (term: Term, token: TokenRecord): Promise<{ correlationId?: string }> =>
    post(EndpointConst.SEARCH_TERM + path(), token, term);

export const suggestions = defineRequests('epharmacy', {
  searchTermProductInsertion: {
    command: 'SEARCH_TERM_PRODUCT_INSERTION',
    // Several can be sent at the same time.
    take: 'every',
    send: postSearchTerm<ProductClick>(() => EndpointConst.SEARCH_TERM_PRODUCT_ENDPOINT),
  },
  searchTermInsertion: {
    command: 'SEARCH_TERM_INSERTION',
    take: 'every',
    send: postSearchTerm<Record<string, unknown>>(() => EndpointConst.SEARCH_TERM_ENDPOINT),
  },
  getPharmacySearchAutoSuggestion: {
    command: 'GET_PHARMACY_SEARCH_AUTOSUGGESTION',
    // The parameters are fields of the command itself.
    send: (_: void, token, command: SuggestionParams): Promise<{ data?: PharmacySuggestion[] }> => {
      const query = `?query=${encodeURIComponent(command.query)}${paging(command)}`;
      return get(EndpointConst.BASE_URL + EndpointConst.GET_PHARMACY_SEARCH_AUTOSUGGESTION + query, token);
    },
    selectForSender: ({ data = [] }: { data?: PharmacySuggestion[] }) => data,
  },
});
