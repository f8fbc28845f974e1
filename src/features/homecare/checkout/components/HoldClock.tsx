/*
 * Shows the time left until `end` as minutes and seconds, and calls `onEnd` once it has run out.
 * An interval copies the clock into `now` every second, and the display is worked out from `end`
 * and `now` on each render.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';

const twoDigits = (count: number) => String(count).padStart(2, '0');

interface Props {
  /** When the times are free again. */
  end: number;
  onEnd: () => void;
}

/** How long the chosen times are still kept. It goes by the clock: a phone that has slept shows what is left. */
export function HoldClock({ end, onEnd }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    const ticker = setInterval(() => {
      setNow(Date.now());
      // The moment `end` itself counts as over. The ticker is cleared before `onEnd` is called, so
      // one run of the effect can't report the end twice.
      if (Date.now() < end) return;
      clearInterval(ticker);
      onEnd();
    }, 1000);
    return () => clearInterval(ticker);
  }, [end]);
  // Rounded up, so 00:00 appears only when the time is really over: 61,500 ms left give 62
  // seconds, shown as 01:02. A clock past `end` gives 0, not a negative time.
  const seconds = Math.max(0, Math.ceil((end - now) / 1000));
  return (
    <View style={styles.bar}>
      <Text style={styles.text}>
        {t('CareCheckout.keptFor')}{' '}
        <Text style={styles.time}>{`${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`}</Text>
      </Text>
    </View>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    bar: { alignItems: 'center', padding: 8, backgroundColor: surface.surface_timer },
    text: { ...typography.content_regular, color: text.text_heading, textAlign: 'center' },
    time: { ...typography.content_bold, color: text.caution_action, fontVariant: ['tabular-nums'] },
  });
