import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { Press } from '../buttons/Press';
import { Graphic } from '../images/Graphic';
import { CarouselDots, type DotStyles } from './CarouselDots';
import { useAutoplay } from './useAutoplay';
import { useOnSlideShown } from './useOnSlideShown';
import { useSlides } from './useSlides';

interface Props<Item> extends DotStyles {
  items: readonly Item[];
  renderSlide: (item: Item, index: number) => ReactNode;
  /** Needed if slides are added or removed. */
  keyExtractor?: (item: Item) => string | number;
  /** What the slides are about, for screen readers. */
  label?: string;
  /** The default is the width of the carousel. With narrower slides, the edge of the next slide is visible. */
  slideWidth?: number;
  /** How long a slide is shown before the next one follows. Without a time, only the user changes the slide. */
  autoplayMs?: number;
  /** Called with the index of a slide that stays visible, and again when the user returns to the screen. */
  onShow?: (index: number) => void;
}

/** Slides in a row that scrolls sideways, with a dot for each slide. */
export function Carousel<Item>({ items, renderSlide, label, autoplayMs, onShow, ...rest }: Props<Item>) {
  const t = useText();
  const count = items.length;
  const { activeIndex, scrollToSlide, ...slides } = useSlides(count, rest.slideWidth);
  const autoplay = useAutoplay({
    intervalMs: count > 1 ? autoplayMs : undefined,
    activeIndex,
    showNext: () => scrollToSlide((activeIndex + 1) % count),
  });

  useOnSlideShown(activeIndex, onShow);

  if (!count) return null;
  return (
    <View role="group" aria-label={label} onLayout={slides.onLayout} {...autoplay.containerProps}>
      <ScrollView
        {...slides.scrollViewProps}
        {...autoplay.scrollViewProps}
        horizontal
        // Browsers snap because of `pagingEnabled`, phones because of `snapToInterval`.
        pagingEnabled
        snapToInterval={slides.slideWidth}
        disableIntervalMomentum
        decelerationRate="fast"
        showsHorizontalScrollIndicator={false}
      >
        {items.map((item, index) => (
          <View
            key={rest.keyExtractor?.(item) ?? index}
            role="group"
            aria-label={t('Carousel.place', { at: index + 1, count })}
            style={{ width: slides.slideWidth }}
          >
            {slides.isRendered(index) && renderSlide(item, index)}
          </View>
        ))}
      </ScrollView>
      {count > 1 && (
        <View style={styles.foot}>
          <CarouselDots
            count={count}
            activeIndex={activeIndex}
            onPress={scrollToSlide}
            dotStyle={rest.dotStyle}
            activeDotStyle={rest.activeDotStyle}
          />
          {autoplay.canMove && (
            <Press
              accessibilityLabel={t(autoplay.isPaused ? 'Carousel.play' : 'Carousel.pause')}
              onPress={() => autoplay.setIsPaused(!autoplay.isPaused)}
              pressedOpacity={0.6}
            >
              <Graphic
                source={autoplay.isPaused ? CommonImages.IC_PLAY : CommonImages.IC_PAUSE}
                style={styles.icon}
              />
            </Press>
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  foot: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  icon: { width: 14, height: 14 },
});
