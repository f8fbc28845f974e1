import { FLAGSMITH_FLAGS, useFlag } from '@/base/helpers/flags';
import { UserManager } from '@/base/store/singletons/userManager';
import { titleOf, type CarouselRecord } from '../../logic/readCarousel';
import { useCanAddToCart } from '../../logic/useCanAddToCart';
import { useCarousel } from '../../shared/useCarousel';
import { useCartFillers } from './useCartFillers';

interface Upselling extends Pick<CarouselRecord, 'velmoRecommendation'> {
  fallback?: { active?: boolean };
  /** The title of the sheet if it contains only products that go well with the cart. */
  recommendationTitle?: CarouselRecord['title'];
  showEverytime?: boolean;
}

const manager = UserManager.getInstance();

/**
 * Products to offer before the checkout. They are offered once after each start of the app, unless the shop's setting
 * says every time.
 */
export function useUpsellOffer() {
  const { velmoRecommendation, fallback, recommendationTitle, showEverytime } =
    useFlag<Upselling>(FLAGSMITH_FLAGS.AE_APP_UPSELLING) ?? {};
  const isNew = useCanAddToCart();
  const recommended = useCarousel(velmoRecommendation?.active ? { velmoRecommendation } : { data: [] });
  const fillers = useCartFillers(!!(velmoRecommendation?.active || fallback?.active)).filter(isNew);
  const recommendedProducts = recommended.products.filter(isNew);
  const products = recommendedProducts.length ? recommendedProducts : fillers;
  return {
    products,
    title: recommendedProducts.length ? recommended.title : titleOf({ title: recommendationTitle }),
    shouldShow: () => products.length > 0 && (!!showEverytime || !manager.getShownUpSellOnCart()),
    markShown: () => manager.setShownUpSellOnCart(true),
  };
}
