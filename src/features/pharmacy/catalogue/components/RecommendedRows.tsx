import { useRoute } from '@react-navigation/native';
import {
  FLAG_KEYS,
  FLAGSMITH_FLAGS,
  PAGE_KEYS,
  PAGE_PLACEMENT_KEYS,
  useEndFlagObject,
} from '@/base/helpers/flags';
import { useText } from '@/base/texts/text';
import type { CarouselRecord } from '../../logic/readCarousel';
import { ProductCarousels } from '../../shared/ProductCarousels';
import { pageOf } from '../../shared/surroundings';

interface Row {
  title?: CarouselRecord['title'];
  insiderRecommendation?: { id?: string };
}

const path = [FLAG_KEYS.CAROUSELS_CONFIGS, PAGE_KEYS.AE_LANDING, PAGE_PLACEMENT_KEYS.DEFAULT];

/** What the shop recommends below every page of offers. It is set from afar. */
export function RecommendedRows() {
  const t = useText();
  const page = pageOf(useRoute().params);
  const rows = useEndFlagObject({ flag: FLAGSMITH_FLAGS.AE_APP_UPSELLING, keys: path });
  if (!Array.isArray(rows)) return null;
  return rows.map(({ title, insiderRecommendation }: Row, place) => (
    <ProductCarousels
      key={place}
      record={{
        title: title || t('ProductDetail.Recommended'),
        id: insiderRecommendation?.id,
        type: 'collection',
      }}
      page={page}
    />
  ));
}
