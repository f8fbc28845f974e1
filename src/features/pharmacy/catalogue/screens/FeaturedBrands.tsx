import { useEffect } from 'react';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { GA_EVENT_SCREEN_NAMES_EPHARMACY } from '@/base/analytics/names/pharmacyNames';
import { useText } from '@/base/texts/text';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { useQuery } from '@/server/network/useQuery';
import { TileGrid } from '../../components/TileGrid';
import { getAllBrands } from '../../data/categories';
import { BrandItem } from '../../shared/BrandItem';
import { useOpenBrand } from '../../shared/useOpenBrand';
import { HeaderWithSearch } from '../components/HeaderWithSearch';
import { BrandsSkeleton } from '../components/ShopSkeletons';

/** The brands that the shop features. */
export function FeaturedBrands() {
  const t = useText();
  const openBrand = useOpenBrand();
  const query = useQuery(
    'promoted',
    key => sendRequest(getAllBrands, { params: { key, value: true } }),
    'brands',
  );
  useEffect(() => {
    if (query.error) errorToast(query.error);
  }, [query.error]);
  return (
    <Screen
      header={
        <HeaderWithSearch
          title={t('EpharmacyHome.FeaturedBrands')}
          pageType={GA_EVENT_PAGE_TYPE.BRAND_LISTING_PAGE}
          screenName={GA_EVENT_SCREEN_NAMES_EPHARMACY.BRAND_LISTING}
        />
      }
    >
      <QueryBody query={query} loading={<BrandsSkeleton />} isEmpty={({ data }) => !data?.length}>
        {({ data }) => (
          <TileGrid items={data ?? []}>
            {({ id, title, image, appNavigationURL: link }, index) => (
              <BrandItem title={title} image={image} onPress={() => openBrand({ id, title, link }, index)} />
            )}
          </TileGrid>
        )}
      </QueryBody>
    </Screen>
  );
}
