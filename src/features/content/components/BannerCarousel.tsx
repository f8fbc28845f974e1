import { useRef, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { analyticsBannerClick, analyticsBannerImpression } from '@/base/analytics/events/content';
import { fastly } from '@/base/helpers/imageAddress';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { Carousel } from '@/components/carousel/Carousel';
import { Graphic } from '@/components/images/Graphic';
import { InViewPort } from '@/components/visibility/InViewPort';
import { joinLabels } from '@/components/visibility/joinLabels';
import { useImpressionFilter } from '@/components/visibility/useImpressionFilter';
import type { ContentItem } from '../logic/components';
import { getBannerEventParams } from '../logic/getBannerEventParams';
import { openContentLink } from '../logic/openContentLink';
import { useBlockAnalytics } from '../logic/useBlockAnalytics';

const ADVANCE_MS = 8000;

interface Props {
  slides: readonly ContentItem[];
  /** The name of these banners in analytics events. */
  bannerName: string;
  /** The title in analytics events of a banner that has none. */
  fallbackTitle?: string;
  height: number;
  /** What screen readers say for the whole carousel. */
  label?: string;
  /** Drawn on top of the picture. */
  children?: (slide: ContentItem) => ReactNode;
}

/** Banners that change by themselves. Each banner is reported once per visit of the screen, when it is in view. */
export function BannerCarousel({ slides, bannerName, fallbackTitle, height, label, children }: Props) {
  const styles = Styles(useTokenizedTheme());
  const page = useBlockAnalytics();
  const reportOnce = useImpressionFilter();
  const visible = useRef({ index: -1, isInView: false });

  function reportIfVisible(change: Partial<typeof visible.current>) {
    const { index, isInView } = Object.assign(visible.current, change);
    const slide = slides[index];
    if (!slide || !isInView) return;
    reportOnce(index, () =>
      analyticsBannerImpression(getBannerEventParams(page, bannerName, slide, index, fallbackTitle)),
    );
  }

  function press(slide: ContentItem, index: number) {
    openContentLink(slide.mobileLink);
    analyticsBannerClick(getBannerEventParams(page, bannerName, slide, index, fallbackTitle));
  }

  return (
    <InViewPort onChange={isInView => reportIfVisible({ isInView })}>
      <Carousel
        items={slides}
        keyExtractor={({ id, mobile }) => id ?? mobile ?? ''}
        label={label}
        autoplayMs={ADVANCE_MS}
        onShow={index => reportIfVisible({ index })}
        renderSlide={(slide, index) => (
          <Press
            accessibilityRole="link"
            accessibilityLabel={joinLabels(slide.title, slide.subTitle)}
            onPress={() => press(slide, index)}
            pressedOpacity={0.8}
            style={[
              styles.slide,
              { height },
              slide.backgroundColor && { backgroundColor: slide.backgroundColor },
            ]}
            {...renderAutomationIDs(AutomationIds.AT_HOME_SCREEN.HERO_BANNER)}
          >
            <Graphic
              source={fastly(slide.mobile, { height: 1000 })}
              // The picture may have text at its edges, so nothing of it is cut off.
              resizeMode="stretch"
              style={StyleSheet.absoluteFill}
            />
            {children?.(slide)}
          </Press>
        )}
      />
    </InViewPort>
  );
}

const Styles = ({ colors }: TokenizedTheme) =>
  StyleSheet.create({
    slide: {
      marginHorizontal: 16,
      borderRadius: 8,
      overflow: 'hidden',
      // Shown until the picture is loaded.
      backgroundColor: colors.neutral_100,
    },
  });
