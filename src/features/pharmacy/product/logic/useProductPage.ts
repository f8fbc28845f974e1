import { useEffect, useRef } from 'react';
import { analyticsProductClick, analyticsViewProduct } from '@/base/analytics/events/pharmacy';
import { removeNulls } from '@/base/helpers/removeNulls';
import type { Routes } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { currentLanguage } from '@/base/texts/text';
import { useZone } from '@/features/places/shared/useZone';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { pdpVendureWrapper } from '../../data/catalogueRecords';
import { getProductDetailsPDPVendure } from '../../data/products';
import type { ProductDetails } from '../../data/types';
import { LEAFLET } from '../../logic/fromLeaflet';
import type { AnalyticsContext } from '../../shared/analyticsContext';

async function readProduct({ sku, zone }: { sku: string; zone: string }) {
  const params = { sku, languageCode: currentLanguage(), pageType: 'pdp', ...(zone && { zoneIdList: zone }) };
  const { body } = pdpVendureWrapper(
    await sendRequest(getProductDetailsPDPVendure, { params, showLoader: false }),
  );
  // An empty answer is no product either.
  if (!body?.name) throw { errorCode: 404 };
  return body;
}

/** The details of a product in the delivery zone. Until they are read, the data of its card. */
export function useProductPage(params: Routes['ProductDetails']) {
  const { item, dynamic_props, ...given } = params;
  const wanted = { sku: item.parent_sku ?? item.sku, zone: useZone() };
  const read = useQuery(wanted, readProduct, 'product');
  // Its price and its stock may have changed meanwhile.
  useOnReturn(read.refetch);
  // Without a currency the record comes from an order, and its price is an old one.
  const isKnown = item.name && item.price != null && item.currency;
  const known = isKnown ? removeNulls(item as ProductDetails) : undefined;

  const page: AnalyticsContext['page'] = {
    ...given,
    screen_name: dynamic_props?.screen_name || given.screen_name,
    page_id: dynamic_props?.page_id ?? null,
    referrer_page: item.navigationParams?.referrer_page || given.referrer_page,
  };
  const isReported = useRef(false);
  useEffect(() => {
    if (!read.data || isReported.current) return;
    isReported.current = true;
    const { initiation_source } = item;
    const { sku, name } = read.data;
    void analyticsViewProduct({
      ...page,
      page_id: sku,
      screen_name: name,
      initiation_source,
      item: read.data,
    });
    if (initiation_source === LEAFLET)
      analyticsProductClick({
        section: '',
        product: read.data,
        pageType: 'landing page',
        screenName: 'promotion leaflet',
        referrer: '',
        pageId: '',
        extra: { initiation_source },
      });
  }, [read.data]);

  return { read, product: read.data ?? known, page };
}
