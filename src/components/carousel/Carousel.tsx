import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { Press } from '../buttons/Press';
import { Graphic } from '../images/Graphic';
import { CarouselDots, type DotLooks } from './CarouselDots';
import { useAdvance } from './useAdvance';
import { useRested } from './useRested';
import { useSlides } from './useSlides';

interface Props<Item> extends DotLooks {
  items: readonly Item[];
  renderSlide: (item: Item, index: number) => ReactNode;
  /** For slides that come and go. */
  keyOf?: (item: Item) => string | number;
  /** What the slides show, for those who don't see them. */
  label?: string;
  /** Narrower slides let the next one peek in. Otherwise they are as wide as the carousel. */
  slideWidth?: number;
  /** How long a slide stands before the next one comes. Without it they only move when one turns them. */
  advanceMs?: number;
  /** Told which slide has come to rest, and again when one returns to the screen. */
  onShow?: (index: number) => void;
}

/** Slides side by side, with a dot for each. */
export function Carousel<Item>({ items, renderSlide, label, advanceMs, onShow, ...given }: Props<Item>) {
  const t = useText();
  const count = items.length;
  const { at, turnTo, ...slides } = useSlides(count, given.slideWidth);
  const advance = useAdvance({
    everyMs: count > 1 ? advanceMs : undefined,
    at,
    turn: () => turnTo((at + 1) % count),
  });

  useRested(at, onShow);

  if (!count) return null;
  return (
    <View role="group" aria-label={label} onLayout={slides.onLayout} {...advance.holders}>
      <ScrollView
        {...slides.scrolling}
        {...advance.swipers}
        horizontal
        // The browser snaps by this, a phone by the interval.
        pagingEnabled
        snapToInterval={slides.slideWidth}
        disableIntervalMomentum
        decelerationRate="fast"
        showsHorizontalScrollIndicator={false}
      >
        {items.map((item, index) => (
          <View
            key={given.keyOf?.(item) ?? index}
            role="group"
            aria-label={t('Carousel.place', { at: index + 1, count })}
            style={{ width: slides.slideWidth }}
          >
            {slides.isDrawn(index) && renderSlide(item, index)}
          </View>
        ))}
      </ScrollView>
      {count > 1 && (
        <View style={styles.foot}>
          <CarouselDots
            count={count}
            at={at}
            onPress={turnTo}
            dotStyle={given.dotStyle}
            activeDotStyle={given.activeDotStyle}
          />
          {advance.canMove && (
            <Press
              accessibilityLabel={t(advance.isPaused ? 'Carousel.play' : 'Carousel.pause')}
              onPress={() => advance.setIsPaused(!advance.isPaused)}
              heldOpacity={0.6}
            >
              <Graphic
                source={advance.isPaused ? CommonImages.IC_PLAY : CommonImages.IC_PAUSE}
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
