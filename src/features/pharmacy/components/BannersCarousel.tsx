import { useRoute } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { handlerBannerClickAnalytics } from '@/base/analytics/events/content';
import { GA_LOG_EVENT_HOME } from '@/base/analytics/names/pharmacyEvents';
import { BANNER_NAME } from '@/base/analytics/names/pharmacyNames';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Carousel } from '@/components/carousel/Carousel';
import { Graphic } from '@/components/images/Graphic';
import type { LandingSection } from '../data/landing';
import { getAnalyticsPage } from '../shared/analyticsContext';
import { openCatalogueLink } from '../shared/openCatalogueLink';

const ADVANCE_MS = 8000;

/** The width of the shop's offers, divided by their height. They contain text up to their edges. */
export const OFFER_RATIO = 199 / 36;

/** The path of an image, without its server, which can change. */
const getImagePath = (url = '') => url.replace(/^.*\/\/[^/\\]*/, '');

interface Props {
  section: Pick<LandingSection, 'items' | 'title'>;
  /** The width of the banners, divided by their height. */
  ratio?: number;
  /** The names of the page, of the position on the page, and of the banners in reports. */
  analytics?: { screenName: string; pageType?: string; slot?: string; name?: string };
}

/** Advertising banners, which advance by themselves. */
export function BannersCarousel({ section, ratio = OFFER_RATIO, analytics }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { screen_name } = getAnalyticsPage(useRoute().params);

  function open(
    { redirectNative, imageUrlNative, bannerId, id }: LandingSection['items'][number],
    index: number,
  ) {
    if (redirectNative) openCatalogueLink(redirectNative);
    handlerBannerClickAnalytics({
      screenName: analytics?.screenName ?? screen_name,
      pageType: analytics?.pageType,
      event: GA_LOG_EVENT_HOME.BANNER_CLICK,
      name: analytics?.name ?? BANNER_NAME.HERO_BANNER,
      position: index + 1,
      url: getImagePath(imageUrlNative),
      id: bannerId ?? id,
      slot: analytics?.slot,
    });
  }
  return (
    <Carousel
      items={section.items}
      label={section.title}
      autoplayMs={ADVANCE_MS}
      renderSlide={(item, index) => (
        <Press
          accessibilityRole="link"
          accessibilityLabel={item.title ?? item.name ?? t('Shop.offer')}
          onPress={() => open(item, index)}
          pressedOpacity={0.8}
          style={[styles.slide, { aspectRatio: ratio }]}
        >
          <Graphic source={item.imageUrlNative} resizeMode="cover" style={StyleSheet.absoluteFill} />
        </Press>
      )}
    />
  );
}

const Styles = ({ colors }: TokenizedTheme) =>
  StyleSheet.create({
    slide: {
      marginHorizontal: 16,
      borderRadius: 8,
      overflow: 'hidden',
      backgroundColor: colors.neutral_100,
    },
  });
