import type { ComponentType, PropsWithChildren } from 'react';
import { View } from 'react-native';
import Svg from 'react-native-svg';
import { isRTL } from '@/base/texts/language';
import { green, neutral } from '@/base/theme/colors';

export interface PictureProps {
  /** Width and height together. Without any of the three, the image has its own size. */
  size?: number;
  width?: number;
  height?: number;
  /** The colour of single-coloured images. Others ignore it. */
  color?: string;
  testID?: string;
  accessible?: boolean;
  accessibilityLabel?: string;
}

/** The type of all images in the image tables, and of the icons that components accept. */
export type Picture = ComponentType<PictureProps>;

/** An icon of the icon library. */
export type LibraryIcon = ComponentType<{
  size?: number;
  color?: string;
  fill?: string;
  strokeWidth?: number;
}>;

/** Creates an icon that consists of lines. `fill` is the colour inside of them. */
export const lineIcon =
  (Icon: LibraryIcon, defaults: { color?: string; fill?: string; strokeWidth?: number } = {}): Picture =>
  ({ size = 24, color = defaults.color ?? neutral._900, ...rest }) => (
    <Icon size={size} strokeWidth={1.75} {...defaults} {...rest} color={color} />
  );

/** Mirrors an image in right-to-left layouts, for images that point in the reading direction. */
export const mirroredInRTL =
  (Image: Picture): Picture =>
  props => (
    <View style={isRTL() && { transform: [{ scaleX: -1 }] }}>
      <Image {...props} />
    </View>
  );

const LARGE_ICON = 64;

/** Creates an icon on a round disc. `color` changes the colour of the disc. */
export const discIcon =
  (Icon: LibraryIcon, background: string, iconColor = neutral.white): Picture =>
  ({ size = 24, width, height, color = background, ...rest }) => {
    const diameter = Math.min(width ?? height ?? size, height ?? width ?? size);
    const discStyle = {
      width: diameter,
      height: diameter,
      borderRadius: diameter / 2,
      backgroundColor: color,
    };
    return (
      <View style={[discStyle, { alignItems: 'center', justifyContent: 'center' }]} {...rest}>
        {/* The lines grow with the icon, so they would be too thick in a large one. */}
        <Icon size={diameter * 0.6} color={iconColor} strokeWidth={diameter < LARGE_ICON ? 2.5 : 1.5} />
      </View>
    );
  };

/**
 * Creates an icon for the topic of a page or card, in green on a light disc. Empty pages show it if they have no
 * drawing.
 */
export const topicIcon = (Icon: LibraryIcon) => discIcon(Icon, green.medium, green._700);

interface DrawingProps extends PropsWithChildren<PictureProps> {
  /** The width and height of the drawing's view box. This is also its size, unless another one is given. */
  viewBoxSize: readonly [number, number];
  /** With "cover", the drawing fills the whole area, and parts outside of it are cut off. */
  fit?: 'contain' | 'cover';
}

/** The SVG element of the app's own drawings. */
export function Drawing({
  viewBoxSize: [viewBoxWidth, viewBoxHeight],
  size,
  width,
  height,
  fit,
  children,
  ...rest
}: DrawingProps) {
  return (
    <Svg
      width={width ?? size ?? viewBoxWidth}
      height={height ?? size ?? viewBoxHeight}
      viewBox={`0 0 ${viewBoxWidth} ${viewBoxHeight}`}
      preserveAspectRatio={fit === 'cover' ? 'xMidYMid slice' : 'xMidYMid meet'}
      {...rest}
    >
      {children}
    </Svg>
  );
}
