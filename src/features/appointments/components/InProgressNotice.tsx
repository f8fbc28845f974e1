import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';

/** Says that something will appear here soon, or may appear. */
export function InProgressNotice({ title, text }: { title?: string; text: string }) {
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.row}>
      <Graphic source={CommonImages.IC_PENDING} style={styles.icon} />
      <View style={styles.texts}>
        {!!title && <Text style={styles.title}>{title}</Text>}
        <Text style={styles.text}>{text}</Text>
      </View>
    </View>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      gap: 12,
      padding: 16,
      borderRadius: 12,
      backgroundColor: surface.surface_primary_lighter,
    },
    icon: { width: 24, height: 24 },
    texts: { flex: 1, gap: 2 },
    title: { ...typography.subhead_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
  });
