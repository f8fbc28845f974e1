import type { LucideIcon } from 'lucide-react-native';
import type { ComponentType, PropsWithChildren } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import Svg from 'react-native-svg';
import { neutral } from '@/common/theme/ramps';

export interface PictureProps {
  /** Width and height at once; without either a picture has its own size. */
  size?: number;
  width?: number;
  height?: number;
  /** The tint. Drawings of several colours keep their own. */
  color?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  accessible?: boolean;
  accessibilityLabel?: string;
}

/** What the picture tables hold and components are given as an icon. */
export type Picture = ComponentType<PictureProps>;

/** An icon of lines; `fill` paints its inside. */
export const line =
  (Glyph: LucideIcon, own: { color?: string; fill?: string; strokeWidth?: number } = {}): Picture =>
  ({ size = 24, ...given }) => (
    <Glyph size={size} color={neutral._900} strokeWidth={1.75} {...own} {...given} />
  );

/** An icon on a round disc, whose colour the tint changes. */
export const disc =
  (Glyph: LucideIcon, background: string, color = neutral.white): Picture =>
  ({ size = 24, width = size, height = size, color: tint = background, style, ...given }) => {
    const across = Math.min(width, height);
    const round = { width: across, height: across, borderRadius: across / 2, backgroundColor: tint };
    return (
      <View style={[round, { alignItems: 'center', justifyContent: 'center' }, style]} {...given}>
        <Glyph size={across * 0.6} color={color} strokeWidth={2.5} />
      </View>
    );
  };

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
