import { buildUrl } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { requests } from '@/server/network/requests';
import { get } from '@/server/network/send';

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
}

const at = (path: string, params: object) =>
  buildUrl(`${EndpointConst.BASE_URL}${EndpointConst.HEALTH_PACKAGES}/${path}`, { ...params });

const packages = requests('teleconsultant', {
  getCmsPackageList: {
    command: 'GET_CMS_PACKGE_LIST',
    signal: 'GET_CMS_PACKGE_LIST_API',
    send: (source: { id: string }, token): Promise<{ data?: { data?: ContentPackage[] } }> =>
      get(at('content', source), token),
    gives: ({ data }: { data?: { data?: ContentPackage[] } }) => data?.data ?? [],
  },
  /** `PackageIds` are packages, or a source whose packages are meant. */
  getPackageAmountList: {
    command: 'GET_PACKAGE_AMOUNT_LIST',
    signal: 'GET_PACKAGE_AMOUNT_LIST_API',
    send: (wanted: { PackageIds: string | readonly string[] }, token): Promise<{ data?: PackagePrice[] }> =>
      get(at('prices', wanted), token),
    gives: ({ data = [] }: { data?: PackagePrice[] }) => data,
  },
});

export const { getCmsPackageList, getPackageAmountList } = packages.commands;
