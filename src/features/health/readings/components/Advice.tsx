import Stethoscope from 'lucide-react-native/icons/stethoscope';
import { StyleSheet, Text, View } from 'react-native';
import { line } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';

const icon = line(Stethoscope);

/** What doctors advise to whoever has such a reading. */
export function Advice({ text: advice }: { text: string }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  if (!advice) return null;
  return (
    <View style={styles.box}>
      <Graphic source={icon} style={styles.icon} />
      <View style={styles.texts}>
        <Text style={styles.title}>{t('HealthProfile.medicalAdvice')}</Text>
        <Text style={styles.text}>{advice}</Text>
      </View>
    </View>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    box: {
      flexDirection: 'row',
      gap: 12,
      padding: 16,
      borderRadius: 12,
      backgroundColor: surface.surface_primary_light,
    },
    icon: { width: 24, height: 24, tintColor: text.action },
    texts: { flex: 1, gap: 4 },
    title: { ...typography.content_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_heading },
  });
