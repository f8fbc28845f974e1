import { useRoute } from '@react-navigation/native';
import { View } from 'react-native';
import {
  FLAG_KEYS,
  FLAGSMITH_FLAGS,
  PAGE_KEYS,
  PAGE_PLACEMENT_KEYS,
  useEndFlagObject,
} from '@/base/helpers/flags';
import { isRTL } from '@/base/texts/language';
import { useText } from '@/base/texts/text';
import { HeaderView } from '@/components/headers/HeaderView';
import type { CarouselRecord } from '../../logic/readCarousel';
import { ProductRow } from '../../shared/ProductRow';
import { pageOf } from '../../shared/surroundings';
import { useCarousel } from '../../shared/useCarousel';

interface Row {
  title?: string | { en?: string; ar?: string };
  insiderRecommendation?: { id?: string };
}

const path = [FLAG_KEYS.CAROUSELS_CONFIGS, PAGE_KEYS.AE_LANDING, PAGE_PLACEMENT_KEYS.DEFAULT];

/** What the shop recommends below every page of offers. It is set from afar. */
export function RecommendedRows() {
  const rows = useEndFlagObject({ flag: FLAGSMITH_FLAGS.AE_APP_UPSELLING, keys: path });
  if (!Array.isArray(rows)) return null;
  return rows.map((row: Row, place) => <Recommended key={place} row={row} />);
}

function Recommended({ row: { title, insiderRecommendation } }: { row: Row }) {
  const t = useText();
  const named = typeof title === 'object' ? title[isRTL() ? 'ar' : 'en'] : title;
  const record: CarouselRecord = {
    title: named || t('ProductDetail.Recommended'),
    id: insiderRecommendation?.id,
    type: 'collection',
  };
  const { title: heading, products } = useCarousel(record);
  const page = pageOf(useRoute().params);
  if (!products.length) return null;
  return (
    <View>
      <HeaderView title={heading} />
      <ProductRow products={products} around={{ section: heading, page }} />
    </View>
  );
}
