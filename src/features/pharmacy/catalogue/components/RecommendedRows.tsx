import { FLAG_KEYS, FLAGSMITH_FLAGS, PAGE_PLACEMENT_KEYS, useEndFlagObject } from '@/base/helpers/flags';
import { useText } from '@/base/texts/text';
import type { CarouselRecord } from '../../logic/readCarousel';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import { ProductCarousels } from '../../shared/ProductCarousels';

interface Row {
  title?: CarouselRecord['title'];
  insiderRecommendation?: { id?: string };
}

interface Props {
  /** The key of the page in the shop's settings. */
  pageKey: string;
  page: AnalyticsContext['page'];
}

/** The shop's recommendations at the end of a page. A feature flag configures them. */
export function RecommendedRows({ pageKey, page }: Props) {
  const t = useText();
  const rows = useEndFlagObject({
    flag: FLAGSMITH_FLAGS.AE_APP_UPSELLING,
    keys: [FLAG_KEYS.CAROUSELS_CONFIGS, pageKey, PAGE_PLACEMENT_KEYS.DEFAULT],
  });
  if (!Array.isArray(rows)) return null;
  return rows.map(({ title, insiderRecommendation }: Row, index) => (
    <ProductCarousels
      key={index}
      record={{
        title: title || t('ProductDetail.Recommended'),
        id: insiderRecommendation?.id,
        type: 'collection',
      }}
      page={page}
    />
  ));
}
