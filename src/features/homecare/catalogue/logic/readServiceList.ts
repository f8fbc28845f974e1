import { ensureDeliveryAddress } from '@/features/places/shared/ensureDeliveryAddress';
import type { Coordinates } from '@/platform/position';
import { sendRequest } from '@/server/network/sendRequest';
import {
  getCheckServiceAvailability,
  getMultipleServiceCategoryDetail,
  getServicesPackages,
} from '../../data/catalogue';
import type { HomecareItem } from '../../data/services';
import { withPrices } from '../../logic/withPrices';

const PAGE_SIZE = 25;

export interface ServicePage {
  items: HomecareItem[];
  count: number;
  pages: number;
  /** Whether any service is offered at this place. */
  isServed: boolean;
}

/** A list that has only one page. */
export const toSinglePage = (items: readonly HomecareItem[]): ServicePage => ({
  items: [...items],
  count: items.length,
  pages: 1,
  isServed: true,
});

interface ListQuery {
  /** Reads only these services. Their ids are joined with commas. */
  ids?: string;
  /** The first page is 1. */
  page: number;
  dataType: string;
  search?: string;
  category?: string;
  place: Coordinates;
}

async function isServed(params: Coordinates) {
  const isOffered = await sendRequest(getCheckServiceAvailability, { params }).catch(() => true);
  if (!isOffered) await ensureDeliveryAddress();
  return isOffered;
}

/** Reads a page of the catalogue, with the prices at this place. */
export async function readServiceList(
  { place, ids, ...query }: ListQuery,
  last?: ServicePage,
): Promise<ServicePage> {
  if (ids) {
    const items = await sendRequest(getMultipleServiceCategoryDetail, { params: { ids, ...place } });
    return { ...toSinglePage(await withPrices(items, place, last?.items)), isServed: await isServed(place) };
  }
  const {
    services = [],
    packages = [],
    totalCount = 0,
  } = await sendRequest(getServicesPackages, {
    params: {
      ...query,
      ...place,
      limit: PAGE_SIZE,
      sortavailability: 'ASC',
      type: 'services,non-package',
    },
  });
  const items = await withPrices([...services, ...packages], place, last?.items);
  return {
    items,
    count: totalCount,
    pages: Math.max(1, Math.ceil(totalCount / PAGE_SIZE)),
    isServed: items.length > 0 || (await isServed(place)),
  };
}
