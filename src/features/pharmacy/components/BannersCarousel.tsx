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
import { openCatalogueLink } from '../shared/openCatalogueLink';
import { getAnalyticsPage } from '../shared/analyticsContext';

const ADVANCE_MS = 8000;

/** Without the server it lies on, which can change. */
const pathOfPicture = (address = '') => address.replace(/^.*\/\/[^/\\]*/, '');

interface Props {
  section: Pick<LandingSection, 'items' | 'title'>;
  /** How much wider than high they are. */
  ratio?: number;
  /** How reports call the page, the place on it, and the banners. */
  place?: { screenName: string; pageType?: string; slot?: string; name?: string };
}

/** Offers that take turns. */
export function BannersCarousel({ section, ratio = 2.2, place }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { screen_name } = getAnalyticsPage(useRoute().params);

  function open(
    { redirectNative, imageUrlNative, bannerId, id }: LandingSection['items'][number],
    index: number,
  ) {
    if (redirectNative) openCatalogueLink(redirectNative);
    handlerBannerClickAnalytics({
      screenName: place?.screenName ?? screen_name,
      pageType: place?.pageType,
      event: GA_LOG_EVENT_HOME.BANNER_CLICK,
      name: place?.name ?? BANNER_NAME.HERO_BANNER,
      position: index + 1,
      url: pathOfPicture(imageUrlNative),
      id: bannerId ?? id,
      slot: place?.slot,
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
