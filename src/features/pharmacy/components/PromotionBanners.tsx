/*
 * Reads the promotions of a category or a brand and shows them as a carousel of pressable
 * pictures. The id and the user's zone form the key of the read, and the reply is filtered and
 * sorted before it reaches the carousel. Until there is data the list is empty. A press is
 * reported to analytics first and then opens the link of the banner, if it has one.
 */
import { StyleSheet } from 'react-native';
import { handlerBannerClickAnalytics } from '@/base/analytics/events/content';
import { GA_LOG_EVENT_HOME } from '@/base/analytics/names/pharmacyEvents';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Carousel } from '@/components/carousel/Carousel';
import { Graphic } from '@/components/images/Graphic';
import { useZone } from '@/features/places/shared/useZone';
import { openDeepLink } from '@/server/links/openDeepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { categories } from '../data/categories';
import type { PharmacyBanner } from '../data/types';
import type { Surroundings } from '../shared/surroundings';

const { getCategoryPromotions, getBrandsPromotions } = categories.commands;

const ADVANCE_MS = 8000;
/** Where they stand, as the reports call it. */
const SLOT = 'PLP - Top';

/**
 * If both ids are given, the category wins.
 */
interface Props {
  categoryId?: string | number;
  brandId?: string | number;
  page: Surroundings['page'];
}

/** What is cheaper in a category or of a maker, over the list of it. Without any it takes no room. */
export function PromotionBanners({ categoryId, brandId, page }: Props) {
  const styles = Styles(useTokenizedTheme());
  const zone = useZone();
  // `??` keeps an id of 0, which `||` would skip.
  const id = categoryId ?? brandId;
  const { data = [] } = useRead(id === undefined ? null : { id, zone }, async wanted => {
    // Tests the category in the same way as the choice of `id`, so that command and id belong
    // together: category 12 with brand 7 asks for the promotions of category 12.
    const command = categoryId === undefined ? getBrandsPromotions : getCategoryPromotions;
    // Without a zone the parameter is left out altogether, not sent empty.
    const params = { id: wanted.id, ...(wanted.zone && { zone: wanted.zone }) };
    const banners = (await ask(command, { params, showLoader: false })).data ?? [];
    // The picture is all that a slide shows, so banners without one are dropped. `filter` also
    // makes a new array, so that `sort` doesn't reorder the reply itself. Lower priorities come
    // first and missing ones last: 3, none, 1 becomes 1, 3, none. Two missing ones give NaN, which
    // `sort` treats as equal, so they keep their order.
    return banners
      .filter(({ appImage }) => appImage)
      .sort((a, b) => (a.priority ?? Infinity) - (b.priority ?? Infinity));
  });

  // `index` starts at 0, but the report counts positions from 1.
  function open({ ctaAppDeepLink, ctaWebLink, bannerName, bannerId }: PharmacyBanner, index: number) {
    // The app link is preferred, and an empty string counts as missing.
    const link = ctaAppDeepLink || ctaWebLink;
    handlerBannerClickAnalytics(
      page.screen_name,
      page.page_type,
      GA_LOG_EVENT_HOME.BANNER_CLICK,
      bannerName,
      index + 1,
      link,
      bannerId,
      SLOT,
    );
    // A banner without a link has been reported by now and does nothing more.
    if (link) void openDeepLink(DEEPLINK_FROM.NORMAL, { linkMobile: link, notToMoveOnHome: true });
  }
  return (
    <Carousel
      items={data}
      advanceMs={ADVANCE_MS}
      keyOf={({ id: key }) => key}
      renderSlide={(banner, index) => (
        <Press
          accessibilityRole="link"
          accessibilityLabel={banner.bannerName ?? banner.name}
          onPress={() => open(banner, index)}
          heldOpacity={0.8}
          style={styles.slide}
        >
          <Graphic source={banner.appImage} resizeMode="cover" style={StyleSheet.absoluteFill} />
        </Press>
      )}
    />
  );
}

/**
 * The picture is positioned absolutely and adds no height, so the slide needs a fixed one.
 * `overflow` cuts the picture to the rounded corners.
 */
const Styles = ({ colors }: TokenizedTheme) =>
  StyleSheet.create({
    slide: {
      height: 96,
      overflow: 'hidden',
      borderRadius: 8,
      backgroundColor: colors.neutral_100,
    },
  });
