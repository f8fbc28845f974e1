import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '../automation/ids';
import { Graphic } from '../images/Graphic';
import { LiveView } from '../visibility/LiveView';

/** An error message that belongs to no single field. Without a text it takes no space. */
export function ErrorLine({ text }: { text?: string }) {
  const styles = Styles(useTokenizedTheme());
  return (
    <LiveView>
      {!!text && (
        <View style={styles.row}>
          <Graphic source={CommonImages.IC_INFO} style={styles.icon} {...renderAutomationIDs('icon_info')} />
          <Text style={styles.text}>{text}</Text>
        </View>
      )}
    </LiveView>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 8 },
    icon: { width: 18, height: 18, tintColor: text.caution_action },
    text: { ...typography.content_semibold, flex: 1, color: text.caution_action },
  });
