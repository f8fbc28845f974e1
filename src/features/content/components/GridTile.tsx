import { StyleSheet, Text, View } from 'react-native';
import { fastly } from '@/base/helpers/imageAddress';
import { scale } from '@/base/helpers/screenSize';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import type { ContentItem } from '../logic/components';

export interface TileLook {
  /** The picture's width and height in the design. */
  picture: readonly [width: number, height: number];
  /** How a larger picture with text in it fills its space, since nothing of the text may be cut off. */
  banner?: 'stretch' | 'contain';
  /** Without background and round corners. */
  isBare?: boolean;
  /** The diameter, if the picture is a circle. */
  circle?: number;
  isUnnamed?: boolean;
  /** Automation ids. */
  ids?: { IMAGE?: string; NAME?: string; PRESS?: string };
}

interface Props {
  item: ContentItem;
  look: TileLook;
  color?: string;
  /** The width for the name, which may be wider than the picture. */
  nameRoom: number;
  /** The font size of all names. */
  nameSize: number;
  onPress: () => void;
}

/** A picture with its name. Its space is reserved before it is loaded. */
export function GridTile({ item, look, color, nameRoom, nameSize, onPress }: Props) {
  const { picture, banner, isBare = false, circle, isUnnamed, ids } = look;
  const styles = Styles(useTokenizedTheme());
  return (
    <Press
      accessibilityRole="link"
      accessibilityLabel={item.name}
      onPress={onPress}
      pressedOpacity={0.6}
      style={styles.tile}
      {...renderAutomationIDs(ids?.PRESS)}
    >
      <View
        style={[
          { aspectRatio: picture[0] / picture[1] },
          !isBare && styles.ground,
          !!circle && [styles.circle, { width: scale(circle) }],
        ]}
      >
        <Graphic
          source={fastly(item.mobile, { height: banner ? 500 : 160 })}
          resizeMode={banner ?? 'cover'}
          style={StyleSheet.absoluteFill}
          {...renderAutomationIDs(ids?.IMAGE)}
        />
      </View>
      {!banner && !isUnnamed && !!item.name && (
        <Text
          numberOfLines={2}
          style={[styles.name, { width: nameRoom, fontSize: nameSize }, !!color && { color }]}
          {...renderAutomationIDs(ids?.NAME)}
        >
          {item.name}
        </Text>
      )}
    </Press>
  );
}

const Styles = ({ border, colors, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    tile: { gap: 8 },
    ground: { borderRadius: 8, overflow: 'hidden', backgroundColor: colors.neutral_100 },
    circle: { alignSelf: 'center', borderWidth: 1, borderRadius: 999, borderColor: border.border_default },
    name: { ...typography.content_bold, color: text.text_heading, alignSelf: 'center', textAlign: 'center' },
  });
