/*
 * Draws a coloured box with an icon on a disc, a title and whatever children the caller passes in.
 * The presence of `onPress` decides two things together: whether the arrow appears in the head,
 * and whether the box reacts to touch. The card keeps no state of its own, since colours come from
 * the theme and everything else from the props.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { mirroredInRTL, type Picture } from '@/base/pictures/picture';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';

const ForwardArrow = mirroredInRTL(CommonImages.ARROW_RIGHT_BLACK);

/**
 * Each name is also a key in `Styles` below, where the card looks up its colour. A new name
 * therefore needs a style of the same name.
 */
export type CardBackground = 'rose' | 'peach' | 'cream' | 'sky' | 'mint' | 'sand';

interface Props {
  title: string;
  icon: Picture;
  background: CardBackground;
  /** Without `onPress`, the card opens nothing. */
  onPress?: () => void;
  children: ReactNode;
}

/** A card on the dashboard, for one part of the health profile. */
export function DashboardCard({ title, icon, background, onPress, children }: Props) {
  const styles = Styles(useTokenizedTheme());
  const content = (
    <>
      <View style={styles.head}>
        <View style={styles.disc}>
          <Graphic source={icon} style={styles.icon} />
        </View>
        <Text style={styles.title}>{title}</Text>
        {onPress && <Graphic source={ForwardArrow} style={styles.arrow} />}
      </View>
      {children}
    </>
  );
  // The base style comes first and the colour second. With 'mint', for example, this is
  // `styles.card` followed by `styles.mint`, which adds only a background.
  const cardStyle = [styles.card, styles[background]];
  // A plain view, so that a card that leads nowhere gives no pressed effect. It shares `content`
  // and `cardStyle` with the pressable variant, so both look the same apart from the arrow.
  if (!onPress) return <View style={cardStyle}>{content}</View>;
  return (
    <Press onPress={onPress} pressedOpacity={0.7} style={cardStyle}>
      {content}
    </Press>
  );
}

const Styles = ({ colors, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: { gap: 12, padding: 16, borderRadius: 16 },
    rose: { backgroundColor: colors.status_error_50 },
    peach: { backgroundColor: colors.accent_50 },
    cream: { backgroundColor: colors.status_alert_50 },
    sky: { backgroundColor: colors.secondary_50 },
    mint: { backgroundColor: colors.status_success_50 },
    sand: { backgroundColor: surface.surface_loyalty_light },
    head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    disc: {
      width: 32,
      height: 32,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 16,
      backgroundColor: surface.surface_card,
    },
    icon: { width: 20, height: 20, tintColor: text.text_heading },
    title: { ...typography.subhead_bold, flex: 1, color: text.text_heading },
    arrow: { width: 20, height: 20, tintColor: text.text_body },
  });
