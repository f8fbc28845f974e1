import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic, type ImageSource } from '@/components/images/Graphic';

interface Props {
  name: string;
  /** What the files belong to, if a screen has several of these buttons. */
  about?: string;
  onPress: () => void;
  icon?: ImageSource;
}

/** The button after the last file, which adds another one. */
export function AddFileTile({ name, about, onPress, icon = CommonImages.ICON_PLUS }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.tile}>
      <Press itemName={about} onPress={onPress} pressedOpacity={0.6} style={styles.box}>
        <Graphic source={icon} style={styles.icon} />
        <Text style={styles.name}>{name}</Text>
      </Press>
    </View>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    tile: { width: '50%', minHeight: 120, padding: 6 },
    box: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      gap: 4,
      borderWidth: 1,
      borderStyle: 'dashed',
      borderRadius: 8,
      borderColor: border.border_control,
    },
    icon: { width: 24, height: 24 },
    name: { ...typography.content_semibold, color: text.text_highlight_primary, textAlign: 'center' },
  });
