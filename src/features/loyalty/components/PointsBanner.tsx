import { StyleSheet, Text, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';

interface Props {
  /** The URL of the picture. */
  picture?: string;
  title: string;
  text: string;
  /** The height of the banner's lower part that other content covers. */
  coveredHeight?: number;
  onPress?: () => void;
}

/** A picture of the points programme with a title and a text. */
export function PointsBanner({ picture, title, text, coveredHeight = 0, onPress }: Props) {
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
  const bannerStyle = [styles.banner, { paddingBottom: 16 + coveredHeight }];
  if (!onPress) return <View style={bannerStyle}>{content}</View>;
  return (
    <Press onPress={onPress} pressedOpacity={0.6} style={bannerStyle}>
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
