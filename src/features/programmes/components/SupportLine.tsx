/*
 * Draws a row with an icon and a label, and hands the number to `openDielpad` when it is pressed.
 * The number itself isn't shown.
 */
import { StyleSheet, Text } from 'react-native';
import { openDielpad } from '@/base/helpers/linksOpen';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';

/** A button that calls the programme's support. */
export function SupportLine({ number }: { number?: string }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // This has to stay below the hooks. The number can arrive after the first render, and React
  // needs the same hooks in each render. An empty string hides the row too.
  if (!number) return null;
  return (
    <Press onPress={() => void openDielpad(number)} pressedOpacity={0.6} style={styles.line}>
      <Graphic source={CommonImages.NEW_CALL_ICON} style={styles.icon} />
      <Text style={styles.text}>{t('CareProgramme.call')}</Text>
    </Press>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    line: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48 },
    icon: { width: 32, height: 32 },
    text: { ...typography.content_bold, flex: 1, color: text.action },
  });
