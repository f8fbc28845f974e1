import { StyleSheet, Text, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';

interface Props {
  /** The address of its picture. */
  picture?: string;
  title: string;
  text: string;
  /** What lies over its lower edge. */
  covered?: number;
  onPress?: () => void;
}

/** Words on a picture of the points programme. */
export function PointsBanner({ picture, title, text, covered = 0, onPress }: Props) {
  const styles = Styles(useTokenizedTheme());
  const content = (
    <>
      <Graphic source={picture} resizeMode="cover" style={StyleSheet.absoluteFill} />
      <View style={styles.texts}>
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.text}>{text}</Text>
      </View>
    </>
  );
  const look = [styles.banner, { paddingBottom: 16 + covered }];
  if (!onPress) return <View style={look}>{content}</View>;
  return (
    <Press onPress={onPress} pressedOpacity={0.6} style={look}>
      {content}
    </Press>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    banner: {
      minHeight: 134,
      justifyContent: 'center',
      padding: 16,
      overflow: 'hidden',
      borderRadius: 16,
      backgroundColor: surface.surface_primary_lighter,
    },
    // Beside the sign of the picture.
    texts: { width: '60%', gap: 2 },
    title: { ...typography.subhead_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
  });
