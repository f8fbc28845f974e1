/*
 * Shows a short message that other code requests through the `showToast` registered here. A
 * message passes through two timers: after `VISIBLE_MS` the first one starts the fade, and after
 * another `FADE_MS` the second one removes it, 4000 ms in all. The message stays in the state
 * during the fade, since there would be nothing left to fade otherwise.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { registerOverlays } from '@/base/navigation/overlays';
import { navy, neutral } from '@/base/theme/colors';
import { hexToRgba } from '@/base/theme/hexToRgba';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';
import { useAnnouncement } from '@/components/visibility/useAnnouncement';
import { Appear } from '@/platform/movement/appear';

const FADE_MS = 500;
const VISIBLE_MS = 3500;

interface Toast {
  icon?: unknown;
  message: string;
  /**
   * Follows the message directly, so the caller adds the space: `Saved ` and `report.pdf`.
   */
  boldMessage?: string;
}

/** The short message near the bottom of the screen. `showToast` shows it. */
export function BottomToast() {
  const theme = useTokenizedTheme();
  const [toast, setToast] = useState<Toast>();
  const [isFadingOut, setIsFadingOut] = useState(false);

  // Registers once. The function stays valid through later renders, because React never replaces
  // the state setters that it uses.
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    registerOverlays({
      showToast(icon, message, boldMessage) {
        setToast({ icon, message, boldMessage });
        setIsFadingOut(false);
        // The timer of an earlier message isn't stopped, and hides this one as well.
        timer = setTimeout(setIsFadingOut, VISIBLE_MS, true);
      },
    });
    return () => clearTimeout(timer);
  }, []);

  useEffect(() => {
    if (!isFadingOut) return;
    const timer = setTimeout(setToast, FADE_MS, undefined);
    // Also runs when a new message sets `isFadingOut` back to false. A toast that arrives 200 ms
    // into the fade thus cancels the removal, and isn't wiped out 300 ms later.
    return () => clearTimeout(timer);
  }, [isFadingOut]);

  useAnnouncement(toast && `${toast.message}${toast.boldMessage ?? ''}`);

  // This return has to follow all hooks, since React needs the same ones in each render.
  if (!toast) return null;
  const styles = Styles(theme);
  return (
    <Appear ms={FADE_MS} isVisible={!isFadingOut} style={styles.place}>
      <View accessibilityRole="alert" accessibilityLiveRegion="polite" style={styles.bar}>
        {!!toast.icon && <Graphic source={toast.icon as never} style={styles.icon} />}
        <Text style={styles.message}>
          {toast.message}
          <Text style={styles.boldMessage}>{toast.boldMessage}</Text>
        </Text>
      </View>
    </Appear>
  );
}

/**
 * `slice(0, 7)` keeps the `#` and six digits of the colour, so that only the 0.8 sets its opacity.
 * Without pointer events, touches reach whatever is below the toast.
 */
const Styles = ({ colors, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    place: { position: 'absolute', bottom: 100, start: 16, end: 16, pointerEvents: 'none' },
    bar: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      padding: 12,
      borderRadius: 8,
      backgroundColor: hexToRgba(neutral._backdrop.slice(0, 7), 0.8),
      boxShadow: [{ offsetX: 0, offsetY: 2, blurRadius: 8, color: hexToRgba(navy._1000, 0.25) }],
    },
    icon: { width: 20, height: 20 },
    message: { ...typography.content_regular, flex: 1, color: text.button_action },
    boldMessage: { ...typography.content_bold, color: colors.neutral_200 },
  });
