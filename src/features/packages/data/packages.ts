import { buildUrl } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get } from '@/server/network/send';
import type { ClinicPackage, ClinicPackageDetails, PackageFacility } from './types';

/** A package as an editor has put it on a page. */
export interface ContentPackage {
  id: string | number;
  packageName?: string;
  clinicPackageImages?: { imageMobile?: { url?: string } };
  servicesListed?: unknown[];
  amountSaved?: number;
  netPrice?: number;
  packageExpiryDate?: string;
  isPellioExclusive?: boolean;
}

/** What a package costs today. */
export interface PackagePrice {
  packageId: string | number;
  amount?: number | string;
  packageExpiryDate?: string;
  isPellioExclusive?: boolean;
  isHomeSampleCollectionAllowed?: boolean;
  /** What it costs to pay in the application, and how many percent that saves. */
  onlineAmount?: number | string;
  onlineDiscountPercentage?: number;
}

interface Point {
  imgUrl?: string;
  text?: string;
  subText?: string;
}

/** The steps from buying a package to its results, and the benefits. */
interface Guide {
  data?: { steps?: Point[]; points?: Point[] };
}

type Found = ClinicPackage[];
const foundIn = ({ data = [] }: { data?: Found }) => data;

const at = (path: string, params: object) =>
  buildUrl(`${EndpointConst.BASE_URL}${EndpointConst.HEALTH_PACKAGES}/${path}`, { ...params });

const packages = defineRequests('teleconsultant', {
  getCmsPackageList: {
    command: 'GET_CMS_PACKGE_LIST',
    slot: 'cmsPackageList',
    showsLoader: false,
    owner: 'everyone',
    send: (source: { id: string }, token): Promise<{ data?: { data?: ContentPackage[] } }> =>
      get(at('content', source), token),
    select: ({ data }: { data?: { data?: ContentPackage[] } }) => data?.data ?? [],
  },
  /** `PackageIds` are ids of packages, or that of an editor's list. */
  getPackageAmountList: {
    command: 'GET_PACKAGE_AMOUNT_LIST',
    slot: 'packageAmountList',
    owner: 'everyone',
    send: (
      wanted: { PackageIds: string | readonly string[]; facilityId?: string },
      token,
    ): Promise<{ data?: PackagePrice[] }> => get(at('prices', wanted), token),
    select: ({ data = [] }: { data?: PackagePrice[] }) => data,
  },
  /** Pages begin with 0. */
  getPackageList: {
    command: 'GET_PACKAGES_LIST',
    signal: 'GET_PACKAGE_LIST_API',
    slot: 'packageList',
    owner: 'everyone',
    send: (
      wanted: { pageNumber: number; pageSize: number; category?: string; isPellioExclusive?: true },
      token,
    ): Promise<{ totalSearchHits?: number; data?: Found }> => get(at('list', wanted), token),
  },
  getPackageDetails: {
    command: 'GET_PACKAGE_DETAILS',
    slot: 'packageDetails',
    owner: 'everyone',
    send: (wanted: { packageId: string }, token): Promise<ClinicPackageDetails> =>
      get(at('details', wanted), token),
    requiredFields: 'packageContents[].services',
    isValid: (offer: ClinicPackageDetails) => !!offer.packageId,
  },
  /** `limit` asks for the nearest clinics only. */
  getPackageClinicList: {
    command: 'GET_PACKAGE_CLINICLIST',
    slot: 'packageCliniclist',
    send: (
      wanted: { packageId: string; lat?: string; long?: string; limit: boolean },
      token,
    ): Promise<{ facilityDetails?: PackageFacility[] }> => get(at('clinics', wanted), token),
    select: ({ facilityDetails = [] }: { facilityDetails?: PackageFacility[] }) => facilityDetails,
  },
  getFacilityPackage: {
    command: 'GET_FACILITY_PACKAGES',
    slot: 'facilityPackages',
    owner: 'everyone',
    send: (
      wanted: { facilityId: string; pageNumber: number; pageSize: number },
      token,
    ): Promise<{ data?: { facilityID?: string; facilityPackageDetails?: Found } }> =>
      get(at('facility', wanted), token),
  },
  getAllActivePackages: {
    command: 'GET_ALL_ACTIVE_PACKAGES',
    slot: 'getAllActivePackages',
    owner: 'everyone',
    send: (_: void, token): Promise<{ data?: Found }> => get(at('active', {}), token),
    select: foundIn,
  },
  getRelatedPackages: {
    command: 'GET_RELATED_PACKAGES',
    slot: 'getRelatedPackages',
    owner: 'everyone',
    send: (wanted: { id: string; category?: string }, token): Promise<{ data?: Found }> =>
      get(at('related', wanted), token),
    select: foundIn,
  },
  getPackageStaticContent: {
    command: 'GET_PACKAGE_STATIC_CONTENT',
    slot: 'getStaticContent',
    owner: 'everyone',
    send: (_: void, token): Promise<Guide> => get(at('guide', {}), token),
    select: ({ data = {} }: Guide) => data,
  },
});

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
