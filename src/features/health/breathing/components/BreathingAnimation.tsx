import { StyleSheet, useWindowDimensions } from 'react-native';
import { apricot, neutral } from '@/base/theme/colors';
import { lighten } from '@/base/theme/lighten';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { TransitionView, usePrefersReducedMotion } from '@/platform/movement';

const petals = [0, 1, 2, 3, 4, 5, 6, 7];

/** A movement slows down towards its end. These are the parts of its time that the first and the last tenth take. */
const firstTenth = 0.06;
const lastTenth = 0.26;

interface Props {
  /** 0 means breathed out, 1 means breathed in. */
  breath: 0 | 1;
  /** How long the movement takes. */
  ms: number;
  /** Draws lighter circles below, which glow on a dark background. */
  isGlowing?: boolean;
}

/**
 * Eight circles that open and close with each breath, like a flower. For users who prefer less movement, the circles
 * stay in place and only become darker and lighter.
 */
export function BreathingAnimation({ breath, ms, isGlowing }: Props) {
  const { width, height } = useWindowDimensions();
  const prefersReducedMotion = usePrefersReducedMotion();
  const { surface } = useTokenizedTheme();
  const size = Math.min(width, height, 480);
  const disc = size / 2;
  const shape = prefersReducedMotion ? 1 : breath;
  const distance = 1 + (disc / 6 - 1) * shape;
  const circle = { width: disc, height: disc, borderRadius: disc / 2, top: size / 4, left: size / 4 };
  return (
    <TransitionView
      properties={['opacity']}
      ms={ms}
      aria-hidden
      style={[{ width: size, height: size }, prefersReducedMotion && { opacity: breath ? 1 : 0.4 }]}
    >
      {(isGlowing ? [neutral.white, apricot] : [apricot]).flatMap(backgroundColor =>
        petals.map(index => (
          <TransitionView
            key={`${backgroundColor} ${index}`}
            properties={['transform']}
            ms={prefersReducedMotion ? 0 : ms}
            style={[
              styles.petal,
              circle,
              { backgroundColor },
              {
                transform: [
                  { rotate: `${index * 45 + 180 * shape}deg` },
                  { translateX: distance },
                  { translateY: distance },
                ],
              },
            ]}
          />
        )),
      )}
      {/* Visible only after breathing out. */}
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
