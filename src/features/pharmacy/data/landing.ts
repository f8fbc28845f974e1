import type { RootState } from '@/base/store/state';
import { getQuery, recordAt } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { requests } from '@/server/network/requests';
import { get } from '@/server/network/send';
import type { PharmacyBanner, PharmacyProduct } from './types';

/** Products and banners of the pharmacy for the pages of another side of the application. */
export interface CrossModuleContent {
  products?: PharmacyProduct[];
  banners?: PharmacyBanner[];
  title?: string;
  redirectionUrl?: string;
  isViewAll?: boolean;
}

/** A part of a page, and its place among the others, counted from 1. */
export interface LandingSection {
  position: number;
  visible: boolean;
  title?: string;
  viewAllRedirectNative?: string;
  items: {
    name?: string;
    title?: string;
    image?: string;
    imageUrlNative?: string;
    redirectNative?: string;
    viewAllRedirectNative?: string;
    categoryId?: string;
    brandId?: string;
    visible?: boolean;
  }[];
}

/** A page that editors have put together. */
export type LandingPageRecord = { metaDetails?: { name?: string } } & Partial<
  Record<'banners' | 'categoryList' | 'productCarousels' | 'categoryListGrid' | 'productGrid', LandingSection>
>;

const at = (path: string) => EndpointConst.BASE_URL + path;

/** What the pharmacy shows on its first pages. */
export const landing = requests('epharmacy', {
  getLandingPageData: {
    command: 'GET_LANDING_PAGE_DATA',
    slot: 'getLandingPageData',
    owner: 'everyone',
    send: ({ slug }: { slug: string }, token): Promise<{ data?: LandingPageRecord }> =>
      get(at(recordAt(EndpointConst.GET_LANDING_PAGE_DATA, slug)), token),
  },
  getCrossModuleComponentData: {
    command: 'GET_CROSS_MODULE_COMPONENT_DATA',
    // `key` is the topic of the other page, and already encoded.
    send: (
      wanted: { key: string; zone?: string },
      token,
    ): Promise<{ body?: { data?: CrossModuleContent } }> =>
      get(EndpointConst.CROSS_MODULE_COMPONENT + getQuery(wanted), token),
  },
});

export const { getLandingPageData } = landing.commands;

/** Reads the last answer to a request; `none` stands for a part that is missing or empty. */
const answered =
  <Part>(
    slot: string,
    none: Part,
    read: (content: Record<string, unknown>) => unknown = content => content,
  ) =>
  () =>
  (state: RootState) => {
    const { data: content } = (state.epharmacy[slot]?.data ?? {}) as { data?: Record<string, unknown> };
    return ((content && read(content)) || none) as Part;
  };

const nothing: readonly object[] = [];

/** @public */
export const getOfferTypeSelector = answered('getTopDeals', '', ({ offerType }) => offerType);
/** @public */
export const getTopDealsSelector = answered('getTopDeals', nothing, ({ productList }) => productList);
/** @public */
export const getPopularCategoriesSelector = answered('getPopularCategories', nothing);
/** @public */
export const getrewardixpointsSelector = answered<object | ''>('getRewaridixpoints', '');
