import { buildUrl } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { requests } from '@/server/network/requests';
import { get } from '@/server/network/send';

/** Where somebody is to be visited. */
export interface Place {
  latitude: number;
  longitude: number;
}

/** A service at home, or a package of them. */
export interface HomecareItem {
  hisid: string | number;
  name?: string;
  title?: string;
  dataType?: string;
  photos?: { url?: string }[];
  /** In minutes. */
  serviceTime?: number;
  /** When somebody could come; `slot` is a part of the day, such as "MORNING". */
  nextavailableslot?: { date: string; slot: string };
  isRxNeeded?: boolean;
  /** Those of a package. */
  services?: { isRxNeeded?: boolean }[];
  price?: HomecarePrice;
}

export interface HomecarePrice {
  ServiceId: string | number;
  salesPrice?: number | string;
  originalPrice?: number | string;
}

interface Source extends Place {
  sourceId: string;
  sourceType: string;
}
interface SourceEntry {
  services?: HomecareItem[];
  packages?: HomecareItem[];
}

const catalogue = requests('homecare', {
  /** The services and packages that an editor has put together, as far as they are offered at this place. */
  getServiceCategoryCarousel: {
    command: 'GET_SERVICE_CATEGORY_CAROUSEL',
    signal: 'GET_SERVICE_CATEGORY_CAROUSEL_API',
    serve: 'every',
    send: (source: Source, token): Promise<{ response?: SourceEntry[] }> =>
      get(
        buildUrl(EndpointConst.HOMECARE_CAROUSEL_API + EndpointConst.HOMECARE_SERVICE_CATEGORIES_CAROUSEL, {
          ...source,
        }),
        token,
      ),
    gives: ({ response = [] }: { response?: SourceEntry[] }) => response,
  },
  getServicePrice: {
    command: 'GET_SERVICE_PRICE',
    signal: 'GET_SERVICE_PRICE_API',
    serve: 'every',
    send: (wanted: Place & { hisids: string }, token): Promise<{ response?: { data?: HomecarePrice[] } }> =>
      get(
        buildUrl(EndpointConst.HOMECARE_SEARCH_API + EndpointConst.HOMECARE_SERVICE_PRICE_URL, { ...wanted }),
        token,
      ),
    gives: ({ response }: { response?: { data?: HomecarePrice[] } }) => response?.data ?? [],
  },
});

export const { getServiceCategoryCarousel, getServicePrice } = catalogue.commands;
