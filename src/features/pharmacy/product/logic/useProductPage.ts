import { useEffect, useRef } from 'react';
import { analyticsProductClick, analyticsViewProduct } from '@/base/analytics/events/pharmacy';
import { removeNulls } from '@/base/helpers/removeNulls';
import type { Routes } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { currentLanguage } from '@/base/texts/text';
import { useZone } from '@/features/places/shared/useZone';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { pdpVendureWrapper } from '../../data/catalogueRecords';
import { getProductDetailsPDPVendure } from '../../data/products';
import type { ProductDetails } from '../../data/types';
import { LEAFLET_SOURCE } from '../../logic/leafletSource';
import type { AnalyticsContext } from '../../shared/analyticsContext';

async function readProduct({ sku, zone }: { sku: string; zone: string }) {
  const params = { sku, languageCode: currentLanguage(), pageType: 'pdp', ...(zone && { zoneIdList: zone }) };
  const { body } = pdpVendureWrapper(
    await sendRequest(getProductDetailsPDPVendure, { params, showLoader: false }),
  );
  // An empty answer means that the product doesn't exist.
  if (!body?.name) throw { errorCode: 404 };
  return body;
}

/** The details of a product in the delivery zone. Until they have been read, the data of the product's card. */
export function useProductPage(params: Routes['ProductDetails']) {
  const { item, dynamic_props, ...rest } = params;
  const request = { sku: item.parent_sku ?? item.sku, zone: useZone() };
  const query = useQuery(request, readProduct, 'product');
  // The price and the stock may have changed meanwhile.
  useOnReturn(query.refetch);
  // A record without a currency is from an order, and its price may be outdated.
  const hasCardData = item.name && item.price != null && item.currency;
  const cardData = hasCardData ? removeNulls(item as ProductDetails) : undefined;

  const page: AnalyticsContext['page'] = {
    ...rest,
    screen_name: dynamic_props?.screen_name || rest.screen_name,
    page_id: dynamic_props?.page_id ?? null,
    referrer_page: item.navigationParams?.referrer_page || rest.referrer_page,
  };
  const isReported = useRef(false);
  useEffect(() => {
    if (!query.data || isReported.current) return;
    isReported.current = true;
    const { initiation_source } = item;
    const { sku, name } = query.data;
    void analyticsViewProduct({
      ...page,
      page_id: sku,
      screen_name: name,
      initiation_source,
      item: query.data,
    });
    if (initiation_source === LEAFLET_SOURCE)
      analyticsProductClick({
        section: '',
        product: query.data,
        pageType: 'landing page',
        screenName: 'promotion leaflet',
        referrer: '',
        pageId: '',
        extra: { initiation_source },
      });
  }, [query.data]);

  return { query, product: query.data ?? cardData, page };
}
