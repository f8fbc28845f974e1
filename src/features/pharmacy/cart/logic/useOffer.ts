import { FLAGSMITH_FLAGS, useFlag } from '@/base/helpers/flags';
import { UserManager } from '@/base/store/singletons/userManager';
import { titleOf, type CarouselRecord } from '../../logic/readCarousel';
import { useIsNew } from '../../logic/useIsNew';
import { useCarousel } from '../../shared/useCarousel';
import { useFillers } from './useFillers';

interface Upselling extends Pick<CarouselRecord, 'velmoRecommendation'> {
  fallback?: { active?: boolean };
  /** What the sheet is called where it has only products that go well with the cart. */
  recommendationTitle?: CarouselRecord['title'];
  showEverytime?: boolean;
}

const manager = UserManager.getInstance();

/** Products to offer before the checkout. They are offered once per run, unless the shop's setting says every time. */
export function useOffer() {
  const { velmoRecommendation, fallback, recommendationTitle, showEverytime } =
    useFlag<Upselling>(FLAGSMITH_FLAGS.AE_APP_UPSELLING) ?? {};
  const isNew = useIsNew();
  const recommended = useCarousel(velmoRecommendation?.active ? { velmoRecommendation } : { data: [] });
  const fillers = useFillers(!!(velmoRecommendation?.active || fallback?.active)).filter(isNew);
  const first = recommended.products.filter(isNew);
  const products = first.length ? first : fillers;
  return {
    products,
    title: first.length ? recommended.title : titleOf({ title: recommendationTitle }),
    isDue: () => products.length > 0 && (!!showEverytime || !manager.getShownUpSellOnCart()),
    markShown: () => manager.setShownUpSellOnCart(true),
  };
}
