import type { ComponentType, PropsWithChildren } from 'react';
import { View } from 'react-native';
import Svg from 'react-native-svg';
import { isRTL } from '@/base/texts/language';
import { green, neutral } from '@/base/theme/ramps';

export interface PictureProps {
  /** Width and height at once; without either a picture has its own size. */
  size?: number;
  width?: number;
  height?: number;
  /** The tint. Drawings of several colours keep their own. */
  color?: string;
  testID?: string;
  accessible?: boolean;
  accessibilityLabel?: string;
}

/** What the picture tables hold and components are given as an icon. */
export type Picture = ComponentType<PictureProps>;

/** An icon of the icon library. */
export type Glyph = ComponentType<{ size?: number; color?: string; fill?: string; strokeWidth?: number }>;

/** An icon of lines; `fill` paints its inside. */
export const lineIcon =
  (Icon: Glyph, own: { color?: string; fill?: string; strokeWidth?: number } = {}): Picture =>
  ({ size = 24, color = own.color ?? neutral._900, ...given }) => (
    <Icon size={size} strokeWidth={1.75} {...own} {...given} color={color} />
  );

/** A picture that points to where one reads on: from right to left it is mirrored. */
export const mirroredInRTL =
  (Shown: Picture): Picture =>
  given => (
    <View style={isRTL() && { transform: [{ scaleX: -1 }] }}>
      <Shown {...given} />
    </View>
  );

const LARGE = 64;

/** An icon on a round disc, which takes the tint. */
export const discIcon =
  (Icon: Glyph, background: string, ink = neutral.white): Picture =>
  ({ size = 24, width, height, color = background, ...given }) => {
    const across = Math.min(width ?? height ?? size, height ?? width ?? size);
    const round = { width: across, height: across, borderRadius: across / 2, backgroundColor: color };
    return (
      <View style={[round, { alignItems: 'center', justifyContent: 'center' }]} {...given}>
        {/* Its lines grow with it: a large one would shout. */}
        <Icon size={across * 0.6} color={ink} strokeWidth={across < LARGE ? 2.5 : 1.5} />
      </View>
    );
  };

/** What a page or a card is about: green on its light disc. Empty pages have it where they have no drawing. */
export const topicIcon = (Icon: Glyph) => discIcon(Icon, green.medium, green._700);

interface DrawingProps extends PropsWithChildren<PictureProps> {
  /** Width and height of the drawing's own coordinates, and its size unless another is given. */
  of: readonly [number, number];
  /** "cover" fills the whole box and cuts what stands over. */
  fit?: 'contain' | 'cover';
}

/** The sheet on which the application's own drawings stand. */
export function Drawing({ of: [across, down], size, width, height, fit, children, ...given }: DrawingProps) {
  return (
    <Svg
      width={width ?? size ?? across}
      height={height ?? size ?? down}
      viewBox={`0 0 ${across} ${down}`}
      preserveAspectRatio={fit === 'cover' ? 'xMidYMid slice' : 'xMidYMid meet'}
      {...given}
    >
      {children}
    </Svg>
  );
}
