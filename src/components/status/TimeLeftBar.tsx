/*
 * Shows a label and the remaining time in one centred line. It runs no timer: the time moves only
 * when the parent renders it with a new `seconds`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { formatMinutesAndSeconds } from '@/base/helpers/countdown';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { removeSpace, renderAutomationIDs } from '../automation/ids';

/** Shown above a checkout: how much longer the selection is reserved. */
export function TimeLeftBar({ seconds }: { seconds: number }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // Built from the label alone, so the id stays the same while the time counts down. Both texts
  // get it.
  const id = renderAutomationIDs(removeSpace(t('Checkout.timerText')));
  return (
    <View style={styles.bar}>
      <Text style={styles.text} {...id}>
        {t('Checkout.timerText')}{' '}
        <Text style={styles.time} {...id}>
          {formatMinutesAndSeconds(seconds)}
        </Text>
      </Text>
    </View>
  );
}

/**
 * `tabular-nums` gives all digits the same width. Otherwise the centred line would shift sideways
 * as the digits change.
 */
const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    bar: { alignItems: 'center', padding: 8, backgroundColor: surface.surface_timer },
    text: { ...typography.content_regular, color: text.text_heading, textAlign: 'center' },
    time: { ...typography.content_bold, color: text.caution_action, fontVariant: ['tabular-nums'] },
  });
