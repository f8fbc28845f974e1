import { useSelector } from 'react-redux';
import { FLAGSMITH_FLAGS, useFlag } from '@/base/helpers/flags';
import { UserManager } from '@/base/store/singletons/userManager';
import { cartInfoSelector } from '../../data/localCart';
import type { CarouselRecord } from '../../logic/readCarousel';
import { useCarousel } from '../../shared/useCarousel';

interface Upselling extends Pick<CarouselRecord, 'velmoRecommendation'> {
  fallback?: { active?: boolean };
  showEverytime?: boolean;
}

const manager = UserManager.getInstance();

/** What others add before they order. Once in each run is enough, unless the shop wants it every time. */
export function useOffer() {
  const { velmoRecommendation, fallback, showEverytime } =
    useFlag<Upselling>(FLAGSMITH_FLAGS.AE_APP_UPSELLING) ?? {};
  const isOn = !!(velmoRecommendation?.active || fallback?.active);
  const { products } = useCarousel(isOn ? { velmoRecommendation } : { data: [] });
  const inCart = useSelector(cartInfoSelector);
  const others = products.filter(({ sku, inStock }) => inStock && !inCart.some(line => line.sku === sku));
  return {
    products: others,
    isDue: () => isOn && others.length > 0 && (!!showEverytime || !manager.getShownUpSellOnCart()),
    markShown: () => manager.setShownUpSellOnCart(true),
  };
}
