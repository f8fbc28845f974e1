import { StyleSheet, useWindowDimensions } from 'react-native';
import { lighten } from '@/base/theme/lighten';
import { apricot, neutral } from '@/base/theme/colors';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { TransitionView, usePrefersReducedMotion } from '@/platform/movement';

const petals = [0, 1, 2, 3, 4, 5, 6, 7];

/** The share of a movement's time in which its first tenth passes, and its last: it slows down towards its end. */
const firstTenth = 0.06;
const lastTenth = 0.26;

interface Props {
  /** 0 is breathed out, 1 breathed in. */
  breath: 0 | 1;
  /** How long it takes to get there. */
  ms: number;
  /** Draws lighter circles beneath, which glow on a dark ground. */
  isGlowing?: boolean;
}

/**
 * Eight circles that open with a breath like a flower and close again. For those who want less movement they stand
 * where they are, and only grow darker and lighter.
 */
export function BreathingAnimation({ breath, ms, isGlowing }: Props) {
  const { width, height } = useWindowDimensions();
  const isStill = usePrefersReducedMotion();
  const { surface } = useTokenizedTheme();
  const side = Math.min(width, height, 480);
  const disc = side / 2;
  const shape = isStill ? 1 : breath;
  const away = 1 + (disc / 6 - 1) * shape;
  const circle = { width: disc, height: disc, borderRadius: disc / 2, top: side / 4, left: side / 4 };
  return (
    <TransitionView
      properties={['opacity']}
      ms={ms}
      aria-hidden
      style={[{ width: side, height: side }, isStill && { opacity: breath ? 1 : 0.4 }]}
    >
      {(isGlowing ? [neutral.white, apricot] : [apricot]).flatMap(backgroundColor =>
        petals.map(index => (
          <TransitionView
            key={`${backgroundColor} ${index}`}
            properties={['transform']}
            ms={isStill ? 0 : ms}
            style={[
              styles.petal,
              circle,
              { backgroundColor },
              {
                transform: [
                  { rotate: `${index * 45 + 180 * shape}deg` },
                  { translateX: away },
                  { translateY: away },
                ],
              },
            ]}
          />
        )),
      )}
      {/* Only whoever has breathed out sees it. */}
      <TransitionView
        properties={['opacity', 'transform']}
        ms={ms * (shape ? firstTenth : lastTenth)}
        delayMs={shape ? 0 : ms * (1 - lastTenth)}
        style={[
          styles.glow,
          circle,
          { backgroundColor: lighten(surface.surface_secondary_light, 1.2) },
          { opacity: shape ? 0 : 0.1, transform: [{ scale: shape ? 0.9 : 1.02 }] },
        ]}
      />
    </TransitionView>
  );
}

const styles = StyleSheet.create({
  petal: { position: 'absolute', opacity: 0.3 },
  glow: { position: 'absolute' },
});
