/*
 * Draws a card with a doctor's icon, two texts and a button. It keeps no state and leaves what
 * happens next to the caller's `onPress`.
 */
import Stethoscope from 'lucide-react-native/icons/stethoscope';
import { StyleSheet, Text, View } from 'react-native';
import { topicIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { PharmacyAutomationIds } from '@/components/automation/pharmacyIds';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { Graphic } from '@/components/images/Graphic';

/**
 * Created once when the module loads. Inside the component, `topicIcon` would run again on each
 * render.
 */
const doctorIcon = topicIcon(Stethoscope);

/** Offers a visit with a doctor to patients without a prescription. */
export function RequestConsultation({ onPress }: { onPress: () => void }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // The automation id is on the icon, not on the card or the button, so a test that looks it up
  // finds the picture.
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <Graphic
          source={doctorIcon}
          style={styles.icon}
          {...renderAutomationIDs(PharmacyAutomationIds.PRESCRIPTION_UPLOAD.CONSULTATION)}
        />
        <View style={styles.texts}>
          <Text style={styles.title}>{t('uploadRX.dontHavePrescription')}</Text>
          <Text style={styles.text}>{t('uploadRX.getPrescription')}</Text>
        </View>
      </View>
      <ThemedSubmitButton type="secondary_S" title={t('uploadRX.requestConsultation')} onPress={onPress} />
    </View>
  );
}

/**
 * `texts` takes the width that the icon and the gap leave, so long translations wrap. In a card
 * 343 wide, padding and borders leave 309 for the row, and the texts get 309 - 44 - 12 = 253.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: { gap: 12, padding: 16, borderWidth: 1, borderRadius: 12, borderColor: border.border_default },
    row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    icon: { width: 44, height: 44 },
    texts: { flex: 1 },
    title: { ...typography.subhead_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
  });
