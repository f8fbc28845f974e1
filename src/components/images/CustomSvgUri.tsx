import type { DimensionValue, ImageStyle, StyleProp } from 'react-native';
import { Image, type ImageContentFit } from '@/platform/images';

interface Props {
  uri: string;
  style?: StyleProp<ImageStyle>;
  width?: DimensionValue;
  height?: DimensionValue;
  /** As SVG has it: "none", or where the picture stands, then "meet" (fits whole) or "slice" (fills the box). */
  preserveAspectRatio?: string;
}

const places = { Min: '0%', Mid: '50%', Max: '100%' } as const;

function arranged(preserveAspectRatio: string): {
  contentFit: ImageContentFit;
  contentPosition?: { left: `${number}%`; top: `${number}%` };
} {
  const [, x, y, fit] =
    /^x(Min|Mid|Max)Y(Min|Mid|Max)(?:\s+(meet|slice))?$/.exec(preserveAspectRatio.trim()) ?? [];
  if (!x || !y) return { contentFit: preserveAspectRatio.trim() === 'none' ? 'fill' : 'contain' };
  const place = (name: string) => places[name as keyof typeof places];
  return {
    contentFit: fit === 'slice' ? 'cover' : 'contain',
    contentPosition: { left: place(x), top: place(y) },
  };
}

/** A vector picture from an address. Nothing stands in its place while it loads or when it can't be had. */
export const CustomSvgUri = ({ uri, style, width, height, preserveAspectRatio = 'xMidYMid meet' }: Props) => (
  <Image
    source={uri}
    accessibilityLabel=""
    style={[{ width, height }, style]}
    {...arranged(preserveAspectRatio)}
  />
);
