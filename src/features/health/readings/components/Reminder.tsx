import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';

interface Props {
  /** The name of the value to measure again. */
  title: string;
  /** How long ago the value was measured. */
  time: string;
  onAdd: () => void;
}

/** Tells the patient that it's time to measure a value again. */
export function Reminder({ title, time, onAdd }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.row}>
      <Text style={styles.text}>{t('HealthProfile.lastChecked', { time })}</Text>
      <Press
        onPress={onAdd}
        accessibilityLabel={`${t('HealthProfile.addNow')}: ${title}`}
        pressedOpacity={0.6}
        style={styles.button}
      >
        <Text style={styles.add}>{t('HealthProfile.addNow')}</Text>
      </Press>
    </View>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      paddingHorizontal: 12,
      borderRadius: 12,
      backgroundColor: surface.surface_warning_light,
    },
    text: { ...typography.content_regular, flex: 1, paddingVertical: 12, color: text.text_heading },
    button: { minHeight: 44, justifyContent: 'center' },
    add: { ...typography.content_bold, color: text.action },
  });
