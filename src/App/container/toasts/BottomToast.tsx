import { useEffect, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import Animated from 'react-native-reanimated';
import { fillOverlays } from '@/App/navigation/overlays';
import { Graphic } from '@/common/components/images/Graphic';
import { hexToRgba } from '@/common/theme/hexToRgba';
import { useCustomTheme, type OrbiskTheme } from '@/common/theme/orbisk';
import { navy, neutral } from '@/common/theme/ramps';

const FADE_MS = 500;
const LIFE_MS = 3500;

const fading = (from: number, to: number) =>
  ({
    animationName: { from: { opacity: from }, to: { opacity: to } },
    animationDuration: FADE_MS,
    animationFillMode: 'forwards',
  }) as const;
const comes = fading(0, 1);
const goes = fading(1, 0);

interface Toast {
  icon?: unknown;
  message: string;
  boldMessage?: string;
}

/** The short message near the lower edge that `showToast` shows from anywhere. */
export function BottomToast() {
  const styles = Styles(useCustomTheme());
  const [toast, setToast] = useState<Toast>();
  const [isGoing, setIsGoing] = useState(false);

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    fillOverlays({
      showToast(icon, message, boldMessage) {
        setToast({ icon, message, boldMessage });
        setIsGoing(false);
        // The time of an earlier message runs on, and takes this one away too.
        timer = setTimeout(setIsGoing, LIFE_MS, true);
      },
    });
    return () => clearTimeout(timer);
  }, []);

  useEffect(() => {
    if (!isGoing) return;
    const timer = setTimeout(setToast, FADE_MS, undefined);
    return () => clearTimeout(timer);
  }, [isGoing]);

  if (!toast) return null;
  return (
    <Animated.View
      accessible
      accessibilityLiveRegion="polite"
      accessibilityLabel={toast.message + (toast.boldMessage ?? '')}
      style={[styles.bar, isGoing ? goes : comes]}
    >
      {!!toast.icon && <Graphic source={toast.icon as never} style={styles.icon} />}
      <Text style={styles.message}>
        {toast.message}
        <Text style={styles.boldMessage}>{toast.boldMessage}</Text>
      </Text>
    </Animated.View>
  );
}

const Styles = ({ colors: { neutralColors }, typography }: OrbiskTheme) =>
  StyleSheet.create({
    bar: {
      position: 'absolute',
      bottom: 100,
      start: 16,
      end: 16,
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      padding: 12,
      borderRadius: 8,
      backgroundColor: hexToRgba(neutral._backdrop.slice(0, 7), 0.8),
      boxShadow: [{ offsetX: 0, offsetY: 2, blurRadius: 8, color: hexToRgba(navy._1000, 0.25) }],
      pointerEvents: 'none',
    },
    icon: { width: 20, height: 20 },
    message: { ...typography.default_14_regular, flex: 1, color: neutralColors.white },
    boldMessage: { ...typography.strong_14_bold, color: neutralColors._50 },
  });
