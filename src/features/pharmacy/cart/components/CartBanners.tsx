/*
 * Loads the shop's banners and draws each as a pressable picture. A press first reports the click
 * and then follows the banner's link, if it has one.
 */
import { StyleSheet } from 'react-native';
import { analyticsCartPromoClick } from '@/base/analytics/events/pharmacyCart';
import { navigationRef } from '@/base/navigation/ref';
import { useText } from '@/base/texts/text';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { joinLabels } from '@/components/visibility/joinLabels';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { getCartMarketingBanner } from '../../data/otherCartRequests';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import { openCatalogueLink } from '../../shared/openCatalogueLink';

/** A link that is only a number is the id of a category. */
const open = (link: string) =>
  /^\d+$/.test(link)
    ? navigationRef.navigate('EpharmacySearchResult', { item: { categoryId: Number(link) } })
    : openCatalogueLink(link);

/** The shop's banners in the cart and at the checkout. */
export function CartBanners({ page }: { page: AnalyticsContext['page'] }) {
  const t = useText();
  // Until the banners have arrived, the empty list is used and nothing is drawn, neither a loader
  // nor an error.
  const { data = [] } = useQuery('banners', () => sendRequest(getCartMarketingBanner));
  return data.map(({ banner_id, imageMobile, linkMobile, couponCode = '' }) => (
    <Press
      key={banner_id}
      accessibilityRole="link"
      accessibilityLabel={joinLabels(t('Shop.offer'), couponCode)}
      onPress={() => {
        // A banner without a coupon code is reported under its id, so the name isn't left empty.
        analyticsCartPromoClick({
          screen_name: page.screen_name,
          page_type: page.page_type,
          coupon_name: couponCode,
          banner_name: couponCode || banner_id,
          banner_id: JSON.stringify(banner_id),
          banner_url: imageMobile,
          banner_position: 0,
          banner_page_slot: 'Bottom',
        });
        // The click is reported even if there is no link. A link of '42' opens category 42, while
        // 'sale/42' isn't only digits and goes to openCatalogueLink.
        if (linkMobile) open(linkMobile);
      }}
      pressedOpacity={0.6}
    >
      <Graphic source={imageMobile} style={styles.picture} />
    </Press>
  ));
}

/**
 * The ratio fixes the height by the width: a banner 360 wide is 180 high, whatever the size of its
 * picture.
 */
const styles = StyleSheet.create({ picture: { width: '100%', aspectRatio: 2, borderRadius: 12 } });
