import { ask } from '@/server/network/wrapper';
import { getCheckServiceAvailability, getServicesPackages } from '../../data/catalogue';
import type { HomecareItem, Place } from '../../data/services';
import { withPrices } from '../../logic/withPrices';

const PAGE_SIZE = 25;

export interface ServicePage {
  items: HomecareItem[];
  count: number;
  pages: number;
  /** Whether anybody comes to this place at all. */
  isServed: boolean;
}

interface Wanted {
  /** The first one is 1. */
  page: number;
  dataType: string;
  search?: string;
  category?: string;
  place: Place;
}

const isServed = (params: Place) => ask(getCheckServiceAvailability, { params }).catch(() => true);

/** A page of the catalogue, with what everything costs at this place. */
export async function readServiceList({ place, ...wanted }: Wanted): Promise<ServicePage> {
  const {
    services = [],
    packages = [],
    totalCount = 0,
  } = await ask(getServicesPackages, {
    params: {
      ...wanted,
      ...place,
      limit: PAGE_SIZE,
      sortavailability: 'ASC',
      type: 'services,non-package',
    },
  });
  const items = await withPrices([...services, ...packages], place);
  return {
    items,
    count: totalCount,
    pages: Math.max(1, Math.ceil(totalCount / PAGE_SIZE)),
    isServed: items.length > 0 || (await isServed(place)),
  };
}
