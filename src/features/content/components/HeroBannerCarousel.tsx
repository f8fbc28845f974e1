import { useState } from 'react';
import { View } from 'react-native';
import { scale } from '@/base/helpers/screenSize';
import { hiddenWhileLoading, lazyComponent } from '@/base/navigation/lazyComponent';
import { serverNow } from '@/server/network/clock';
import { CMS_COMPONENTS, type BlockProps } from '../logic/components';
import { hasEnded } from '../logic/offers';
import { BannerCarousel } from './BannerCarousel';
import { BannerText } from './BannerText';
import { BlockFrame } from './BlockFrame';

// Few banners have a countdown, so it is loaded only when one is needed.
const OfferCountdownTimer = lazyComponent(
  async () => (await import('./OfferCountdownTimer')).OfferCountdownTimer,
  hiddenWhileLoading,
);

/** Large banners, or promotional ones of half the height. A banner is removed when its offer ends. */
export function HeroBannerCarousel({ data }: BlockProps) {
  const [now, setNow] = useState(serverNow);
  const slides = data.media?.filter(slide => !hasEnded(slide, now)) ?? [];
  if (!slides.length) return null;
  const isHero = data.__component === CMS_COMPONENTS.HERO_BANNER;
  const name = data.reportedAs ?? (isHero ? 'Hero Banner' : 'Promotional Banner');
  return (
    <BlockFrame data={data}>
      {/* The dots below the banners have a margin of their own. */}
      <View style={slides.length > 1 && { marginBottom: -12 }}>
        <BannerCarousel
          slides={slides}
          bannerName={name}
          // Analytics events of older pages contain this title.
          fallbackTitle={data.component_type && name}
          height={scale(isHero ? 188 : 88)}
          label={data.title}
        >
          {slide => (
            <>
              {/* Without a text colour, the text is a part of the picture. */}
              {!!slide.textColor && <BannerText slide={slide} isSmall={!isHero} isAtTop={slide.showTimer} />}
              {!!slide.showTimer && (
                <OfferCountdownTimer
                  isDark={slide.timerTheme === 'Dark'}
                  isInCorner={!isHero}
                  offerStartTime={slide.launchDateTime}
                  offerEndTime={slide.endLaunchDateTime}
                  onEnd={() => setNow(serverNow())}
                />
              )}
            </>
          )}
        </BannerCarousel>
      </View>
    </BlockFrame>
  );
}
