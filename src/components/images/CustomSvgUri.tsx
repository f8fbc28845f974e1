import type { DimensionValue, ImageStyle, StyleProp } from 'react-native';
import { Image, type ImageContentFit } from '@/platform/images';

interface Props {
  uri: string;
  style?: StyleProp<ImageStyle>;
  width?: DimensionValue;
  height?: DimensionValue;
  /** As in SVG: "none", or the alignment, followed by "meet" (the image fits) or "slice" (the image fills the box). */
  preserveAspectRatio?: string;
}

const positions = { Min: '0%', Mid: '50%', Max: '100%' } as const;

function getContentProps(preserveAspectRatio: string): {
  contentFit: ImageContentFit;
  contentPosition?: { left: `${number}%`; top: `${number}%` };
} {
  const [, x, y, fit] =
    /^x(Min|Mid|Max)Y(Min|Mid|Max)(?:\s+(meet|slice))?$/.exec(preserveAspectRatio.trim()) ?? [];
  if (!x || !y) return { contentFit: preserveAspectRatio.trim() === 'none' ? 'fill' : 'contain' };
  const getPosition = (name: string) => positions[name as keyof typeof positions];
  return {
    contentFit: fit === 'slice' ? 'cover' : 'contain',
    contentPosition: { left: getPosition(x), top: getPosition(y) },
  };
}

/** An SVG image from a URL. While it loads, or if it can't be loaded, its space stays empty. */
export const CustomSvgUri = ({ uri, style, width, height, preserveAspectRatio = 'xMidYMid meet' }: Props) => (
  <Image
    source={uri}
    accessibilityLabel=""
    style={[{ width, height }, style]}
    {...getContentProps(preserveAspectRatio)}
  />
);
