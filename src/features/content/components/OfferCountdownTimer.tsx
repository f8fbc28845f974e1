import { Fragment, useEffect, useEffectEvent } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { usePeriodicValue } from '@/base/navigation/usePeriodicValue';
import { useText } from '@/base/texts/text';
import { hexToRgba } from '@/base/theme/hexToRgba';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { serverNow } from '@/server/network/clock';
import { timeLeft } from '../logic/offers';

interface Props {
  /** Dark text, for light pictures. */
  isDark?: boolean;
  /** Closer to the edges, for a small picture. */
  isInCorner?: boolean;
  offerStartTime?: string;
  offerEndTime?: string;
  /** Called when the offer has ended. */
  onEnd: () => void;
}

/** A countdown on top of a banner, to the start of the offer and then to its end. */
export function OfferCountdownTimer({ offerStartTime, offerEndTime, onEnd, ...appearance }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme(), appearance);
  const startText = useFlagText(FLAG_KEYS.OFFER_START_TEXT);
  const endText = useFlagText(FLAG_KEYS.OFFER_END_TEXT);
  const remaining = timeLeft(offerStartTime, offerEndTime, usePeriodicValue(serverNow, 1000));

  const hasEnded = !remaining;
  const reportEnd = useEffectEvent(onEnd);
  useEffect(() => {
    if (hasEnded) reportEnd();
  }, [hasEnded]);

  if (!remaining?.parts.some(({ count }) => count > 0)) return null;
  return (
    <View style={styles.box}>
      <Text maxFontSizeMultiplier={1} style={styles.label}>
        {remaining.hasStarted ? endText || t('Offer.endsIn') : startText || t('Offer.startsIn')}
      </Text>
      <View style={styles.row}>
        {remaining.parts.map(({ unit, count }, index) => (
          <Fragment key={unit}>
            {index > 0 && (
              <Text maxFontSizeMultiplier={1} style={styles.number}>
                {' : '}
              </Text>
            )}
            <View style={styles.unit}>
              <Text maxFontSizeMultiplier={1} style={styles.number}>
                {String(count).padStart(2, '0')}
              </Text>
              <Text maxFontSizeMultiplier={1} style={styles.unitName}>
                {t(`Offer.${unit}`)}
              </Text>
            </View>
          </Fragment>
        ))}
      </View>
    </View>
  );
}

const useFlagText = (key: string): string | undefined =>
  useEndFlagObject({ flag: FLAGSMITH_FLAGS.APP_TIMER_BANNER, keys: [key] });

function Styles(
  { colors, typography }: TokenizedTheme,
  { isDark, isInCorner }: Pick<Props, 'isDark' | 'isInCorner'>,
) {
  const background = isDark ? colors.neutral_600 : colors.neutral_0;
  const color = isDark ? colors.neutral_0 : colors.neutral_600;
  return StyleSheet.create({
    box: {
      position: 'absolute',
      bottom: isInCorner ? 6 : 24,
      start: isInCorner ? 6 : 16,
      height: 44,
      justifyContent: 'center',
      paddingHorizontal: 10,
      borderRadius: 8,
      backgroundColor: hexToRgba(background, 0.7),
    },
    label: {
      ...typography.small_bold,
      position: 'absolute',
      bottom: 39,
      start: 10,
      height: 18,
      paddingHorizontal: 6,
      lineHeight: 18,
      borderRadius: 4,
      overflow: 'hidden',
      color,
      backgroundColor: hexToRgba(background, 0.9),
    },
    row: { flexDirection: 'row' },
    unit: { alignItems: 'center' },
    // The usual line height for Arabic is too high for the box.
    number: { ...typography.subhead_bold, lineHeight: 20, color },
    unitName: { ...typography.small_bold, lineHeight: 16, color },
  });
}
