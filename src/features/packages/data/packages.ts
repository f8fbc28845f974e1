/*
 * Describes the read requests for our own packages, from lists and prices to clinics and the
 * guide. In each entry, `send` makes a GET request below one common URL, and `slot` names the
 * place of the answer. Where there is a `select`, it unwraps the answer and replaces missing
 * content with an empty value; the other entries leave the answer whole. `defineRequests` turns
 * the table into the commands that are exported at the end.
 */
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get } from '@/server/network/send';
import { buildUrl } from '@/server/network/url';
import type { ClinicPackage, ClinicPackageDetails, PackageFacility } from './types';

/** A package as an editor has added it to a page. */
export interface ContentPackage {
  /**
   * Can be a number, while `ClinicPackage` has its id as a string. Compare the two as strings,
   * because `7 === '7'` is false.
   */
  id: string | number;
  packageName?: string;
  clinicPackageImages?: { imageMobile?: { url?: string } };
  servicesListed?: unknown[];
  amountSaved?: number;
  netPrice?: number;
  packageExpiryDate?: string;
  isPellioExclusive?: boolean;
}

/** The current price of a package. */
export interface PackagePrice {
  packageId: string | number;
  /**
   * Convert this before calculating with it: as a text, `'100' + 5` gives `'1005'`.
   */
  amount?: number | string;
  packageExpiryDate?: string;
  isPellioExclusive?: boolean;
  isHomeSampleCollectionAllowed?: boolean;
  /** The price if the buyer pays in the app, and how many percent the buyer saves with it. */
  onlineAmount?: number | string;
  onlineDiscountPercentage?: number;
}

interface GuideItem {
  imgUrl?: string;
  text?: string;
  subText?: string;
}

/** The steps from buying a package to its results, and the benefits. */
interface Guide {
  data?: { steps?: GuideItem[]; points?: GuideItem[] };
}

type ClinicPackages = ClinicPackage[];
/**
 * An answer without `data` counts as an empty list, so readers can loop over the result without a
 * check.
 */
const getPackages = ({ data = [] }: { data?: ClinicPackages }) => data;

/**
 * `path` goes into the URL as it stands, so callers pass a fixed word there and put ids into
 * `params`. For example, `getUrl('details', { packageId: '7' })` ends the path with `/details` and
 * leaves the id to `buildUrl`.
 */
const getUrl = (path: string, params: object) =>
  buildUrl(`${EndpointConst.BASE_URL}${EndpointConst.HEALTH_PACKAGES}/${path}`, { ...params });

const packages = defineRequests('teleconsultant', {
  getCmsPackageList: {
    command: 'GET_CMS_PACKGE_LIST',
    slot: 'cmsPackageList',
    showsLoader: false,
    owner: 'everyone',
    send: (source: { id: string }, token): Promise<{ data?: { data?: ContentPackage[] } }> =>
      get(getUrl('content', source), token),
    // The list lies two levels deep, as in `{ data: { data: [...] } }`. If either level is missing
    // or null, the result is an empty list.
    select: ({ data }: { data?: { data?: ContentPackage[] } }) => data?.data ?? [],
  },
  /** `PackageIds` contains the ids of packages, or the id of an editor's list. */
  getPackageAmountList: {
    command: 'GET_PACKAGE_AMOUNT_LIST',
    slot: 'packageAmountList',
    owner: 'everyone',
    send: (
      params: { PackageIds: string | readonly string[]; facilityId?: string },
      token,
    ): Promise<{ data?: PackagePrice[] }> => get(getUrl('prices', params), token),
    select: ({ data = [] }: { data?: PackagePrice[] }) => data,
  },
  /** The first page is 0. */
  getPackageList: {
    command: 'GET_PACKAGES_LIST',
    signal: 'GET_PACKAGE_LIST_API',
    slot: 'packageList',
    owner: 'everyone',
    // The answer stays whole because `totalSearchHits` stands beside the list, and a `select` of
    // the list alone would lose it. `isPellioExclusive` can only be `true`: for an unfiltered
    // list, leave it out.
    send: (
      params: { pageNumber: number; pageSize: number; category?: string; isPellioExclusive?: true },
      token,
    ): Promise<{ totalSearchHits?: number; data?: ClinicPackages }> => get(getUrl('list', params), token),
  },
  getPackageDetails: {
    command: 'GET_PACKAGE_DETAILS',
    slot: 'packageDetails',
    owner: 'everyone',
    send: (params: { packageId: string }, token): Promise<ClinicPackageDetails> =>
      get(getUrl('details', params), token),
    requiredFields: 'packageContents[].services',
    // Rejects an answer whose `packageId` is missing or empty.
    isValid: (offer: ClinicPackageDetails) => !!offer.packageId,
  },
  /** With `limit`, the answer contains only the nearest clinics. */
  getPackageClinicList: {
    command: 'GET_PACKAGE_CLINICLIST',
    slot: 'packageCliniclist',
    // The position may be left out, but each caller has to decide on `limit`.
    send: (
      params: { packageId: string; lat?: string; long?: string; limit: boolean },
      token,
    ): Promise<{ facilityDetails?: PackageFacility[] }> => get(getUrl('clinics', params), token),
    select: ({ facilityDetails = [] }: { facilityDetails?: PackageFacility[] }) => facilityDetails,
  },
  getFacilityPackage: {
    command: 'GET_FACILITY_PACKAGES',
    slot: 'facilityPackages',
    owner: 'everyone',
    // Without a `select`, `facilityID` stays next to the packages, so a reader can tell which
    // facility the list belongs to.
    send: (
      params: { facilityId: string; pageNumber: number; pageSize: number },
      token,
    ): Promise<{ data?: { facilityID?: string; facilityPackageDetails?: ClinicPackages } }> =>
      get(getUrl('facility', params), token),
  },
  getAllActivePackages: {
    command: 'GET_ALL_ACTIVE_PACKAGES',
    slot: 'getAllActivePackages',
    owner: 'everyone',
    send: (_: void, token): Promise<{ data?: ClinicPackages }> => get(getUrl('active', {}), token),
    select: getPackages,
  },
  getRelatedPackages: {
    command: 'GET_RELATED_PACKAGES',
    slot: 'getRelatedPackages',
    owner: 'everyone',
    send: (params: { id: string; category?: string }, token): Promise<{ data?: ClinicPackages }> =>
      get(getUrl('related', params), token),
    select: getPackages,
  },
  getPackageStaticContent: {
    command: 'GET_PACKAGE_STATIC_CONTENT',
    slot: 'getStaticContent',
    owner: 'everyone',
    send: (_: void, token): Promise<Guide> => get(getUrl('guide', {}), token),
    // The empty object lets readers go straight on to `steps` and `points`, but either of these
    // can still be missing.
    select: ({ data = {} }: Guide) => data,
  },
});

/**
 * `packages` itself isn't exported, so a new entry in the table can be used elsewhere only after
 * it is added here.
 */
export const {
  getCmsPackageList,
  getPackageAmountList,
  getPackageList,
  getPackageDetails,
  getPackageClinicList,
  getFacilityPackage,
  getAllActivePackages,
  getRelatedPackages,
  getPackageStaticContent,
} = packages.commands;
