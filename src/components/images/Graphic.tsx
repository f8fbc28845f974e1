import { StyleSheet, View, type ImageStyle, type StyleProp } from 'react-native';
import type { Picture } from '@/base/pictures/picture';
import { Image, type ImageContentFit } from '@/platform/images';
import { useLabelledViewProps } from '../visibility/useLabelledViewProps';

/** An image of the app itself, or the URL of any other image. */
export type ImageSource = Picture | string | { uri?: string | null };

export type ResizeMode = 'cover' | 'contain' | 'stretch' | 'center';
const contentFits: Record<ResizeMode, ImageContentFit> = {
  cover: 'cover',
  contain: 'contain',
  stretch: 'fill',
  center: 'none',
};

interface Props {
  source?: ImageSource | null | false;
  /** The size, the position and the tint (`tintColor`). */
  style?: StyleProp<ImageStyle>;
  resizeMode?: ResizeMode;
  /** The label for screen readers. Without a label they skip the image. */
  accessibilityLabel?: string;
  testID?: string;
  /** Called when an image from a URL has loaded. */
  onLoad?: () => void;
}

const numberOrUndefined = (length: unknown) => (typeof length === 'number' ? length : undefined);

/** Renders any icon or image that a component gets, and nothing if it gets none. */
export function Graphic({
  source,
  style,
  resizeMode = 'contain',
  accessibilityLabel,
  testID,
  onLoad,
}: Props) {
  const { tintColor, ...box } = StyleSheet.flatten(style) ?? {};
  // An undefined colour would override the image's own colour.
  const tint = tintColor ? { color: tintColor as string } : {};
  const labelledViewProps = useLabelledViewProps();
  const sharedProps = { accessible: false, ...(accessibilityLabel && labelledViewProps), testID };

  if (typeof source === 'function') {
    const OwnImage = source;
    return (
      <View
        style={[styles.centred, box]}
        {...sharedProps}
        {...(accessibilityLabel && { accessibilityRole: 'image', accessibilityLabel })}
      >
        <OwnImage width={numberOrUndefined(box.width)} height={numberOrUndefined(box.height)} {...tint} />
      </View>
    );
  }
  const address = typeof source === 'string' ? source : source && source.uri;
  if (!address) return null;
  return (
    <Image
      source={address}
      // A list reuses its rows: the old image disappears immediately, even before the new one has loaded.
      recyclingKey={address}
      contentFit={contentFits[resizeMode]}
      tintColor={tint.color}
      onLoad={onLoad}
      style={box}
      {...sharedProps}
      // Without a label, screen readers in browsers read the URL.
      accessibilityLabel={accessibilityLabel ?? ''}
    />
  );
}

const styles = StyleSheet.create({ centred: { alignItems: 'center', justifyContent: 'center' } });
