import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { appConfigSelector } from '@/server/configuration/appConfig';

const USUAL_MINUTES = 10;
const MINUTE_MS = 60_000;

const twoDigits = (count: number) => String(count).padStart(2, '0');

/** How long is left to complete a booking. It goes when the time is up. */
export function TimerNew() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const configuration = useSelector(appConfigSelector);
  const configured = Number(configuration?.find(({ name }) => name === 'checkoutTimerLimit')?.value);
  const limit = (configured > 0 ? configured : USUAL_MINUTES) * MINUTE_MS;
  const [left, setLeft] = useState(limit);

  useEffect(() => {
    const end = Date.now() + limit;
    const ticker = setInterval(() => {
      const now = Math.max(0, end - Date.now());
      setLeft(now);
      if (!now) clearInterval(ticker);
    }, 1000);
    return () => clearInterval(ticker);
  }, [configuration, limit]);

  if (!left) return null;
  // Counted in whole seconds: the last one is still on show while it runs.
  const seconds = Math.ceil(left / 1000);
  const time = `${twoDigits(Math.floor(seconds / 60) % 60)}:${twoDigits(seconds % 60)}`;
  return (
    <View style={styles.bar}>
      <Text style={styles.title}>
        {t('Checkout.timerText')} <Text style={styles.time}>{time}</Text>
      </Text>
    </View>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    bar: { alignItems: 'center', padding: 8, backgroundColor: surface.surface_timer },
    title: { ...typography.content_regular, color: text.text_heading, textAlign: 'center' },
    time: { ...typography.content_bold, color: text.caution_action, fontVariant: ['tabular-nums'] },
  });
