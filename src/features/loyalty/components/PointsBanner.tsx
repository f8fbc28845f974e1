import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';

interface Props {
  /** The URL of the picture. */
  picture?: string;
  /** The width of the picture, divided by its height. */
  ratio: number;
  title: string;
  text: string;
  /** Shown between the picture and the text. */
  children?: ReactNode;
  onPress?: () => void;
}

/** The ratios of the pictures for points, and for extra points. */
export const POINTS_RATIO = 414 / 232;
export const EXTRA_POINTS_RATIO = 382 / 134;

/** A picture of the points programme, with a title and a text below it. */
export function PointsBanner({ picture, ratio, title, text, children, onPress }: Props) {
  const styles = Styles(useTokenizedTheme());
  const content = (
    <>
      <View style={[styles.picture, { aspectRatio: ratio }]}>
        <Graphic source={picture} resizeMode="stretch" style={StyleSheet.absoluteFill} />
      </View>
      {children}
      <View style={styles.texts}>
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.text}>{text}</Text>
      </View>
    </>
  );
  if (!onPress) return <View>{content}</View>;
  return (
    <Press onPress={onPress} pressedOpacity={0.6}>
      {content}
    </Press>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    picture: { overflow: 'hidden', borderRadius: 16, backgroundColor: surface.surface_primary_lighter },
    texts: { gap: 2, marginTop: 12 },
    title: { ...typography.subhead_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
  });
