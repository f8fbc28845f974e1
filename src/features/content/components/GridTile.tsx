import { StyleSheet, Text, View } from 'react-native';
import { fastly } from '@/base/helpers/imageAddress';
import { scale } from '@/base/helpers/screenSize';
import { formatTileName } from '@/base/texts/formatTileName';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import type { ContentItem } from '../logic/components';

export interface TileStyle {
  /** The picture's width and height in the design. */
  picture: readonly [width: number, height: number];
  /** Set for larger pictures that contain text: how they fill their space without cutting off the text. */
  banner?: 'stretch' | 'contain';
  /** Without background and round corners. */
  isBare?: boolean;
  /** The diameter, if the picture is a circle. */
  circle?: number;
  hidesName?: boolean;
  /** Automation ids. */
  ids?: { IMAGE?: string; NAME?: string; PRESS?: string };
}

interface Props {
  item: ContentItem;
  tileStyle: TileStyle;
  color?: string;
  /** The width for the name, which may be wider than the picture. */
  nameWidth: number;
  nameFontSize: number;
  onPress: () => void;
}

/** A picture with its name. Its space is reserved before it is loaded. */
export function GridTile({ item, tileStyle, color, nameWidth, nameFontSize, onPress }: Props) {
  const { picture, banner, isBare = false, circle, hidesName, ids } = tileStyle;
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
          !isBare && styles.background,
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
      {!banner && !hidesName && !!item.name && (
        <Text
          numberOfLines={2}
          // In browsers, a text with a limited number of lines is by default not wider than its parent.
          style={[
            styles.name,
            { width: nameWidth, maxWidth: nameWidth, fontSize: nameFontSize },
            !!color && { color },
          ]}
          {...renderAutomationIDs(ids?.NAME)}
        >
          {formatTileName(item.name)}
        </Text>
      )}
    </Press>
  );
}

const Styles = ({ border, colors, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    tile: { gap: 8 },
    background: { borderRadius: 8, overflow: 'hidden', backgroundColor: colors.neutral_100 },
    circle: { alignSelf: 'center', borderWidth: 1, borderRadius: 999, borderColor: border.border_default },
    name: { ...typography.content_bold, color: text.text_heading, alignSelf: 'center', textAlign: 'center' },
  });
