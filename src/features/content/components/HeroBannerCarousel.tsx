import { useState } from 'react';
import { View } from 'react-native';
import { scale } from '@/base/helpers/screenSize';
import { CMS_COMPONENTS, type BlockProps } from '../logic/components';
import { hasEnded } from '../logic/offers';
import { BannerCarousel } from './BannerCarousel';
import { BannerWords } from './BannerWords';
import { BlockFrame } from './BlockFrame';
import { OfferCountdownTimer } from './OfferCountdownTimer';

/** Large banners, or promotional ones half as high. One whose offer is over leaves. */
export function HeroBannerCarousel({ data }: BlockProps) {
  const [now, setNow] = useState(Date.now);
  const slides = data.media?.filter(slide => !hasEnded(slide, now)) ?? [];
  if (!slides.length) return null;
  const isHero = data.__component === CMS_COMPONENTS.HERO_BANNER;
  const name = data.reportedAs ?? (isHero ? 'Hero Banner' : 'Promotional Banner');
  return (
    <BlockFrame data={data}>
      {/* The dots bring room of their own. */}
      <View style={slides.length > 1 && { marginBottom: -12 }}>
        <BannerCarousel
          slides={slides}
          bannerName={name}
          // Reports know those of the older pages so.
          untitled={data.component_type && name}
          height={scale(isHero ? 188 : 88)}
          label={data.title}
        >
          {slide => (
            <>
              {/* Without a colour for them, the words stand in the picture. */}
              {!!slide.textColor && <BannerWords slide={slide} isSmall={!isHero} isAbove={slide.showTimer} />}
              {!!slide.showTimer && (
                <OfferCountdownTimer
                  isDark={slide.timerTheme === 'Dark'}
                  isInCorner={!isHero}
                  offerStartTime={slide.launchDateTime}
                  offerEndTime={slide.endLaunchDateTime}
                  onOver={() => setNow(Date.now())}
                />
              )}
            </>
          )}
        </BannerCarousel>
      </View>
    </BlockFrame>
  );
}
