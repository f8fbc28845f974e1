import { StyleSheet, View, type ImageStyle, type StyleProp } from 'react-native';
import type { Picture } from '@/base/pictures/picture';
import { Image, type ImageContentFit } from '@/platform/images';
import { useOwnStop } from '../visibility/ownStop';

/** What components are given to draw: a picture of the application's own, or the address of one elsewhere. */
export type ImageSource = Picture | string | { uri?: string | null };

export type ResizeMode = 'cover' | 'contain' | 'stretch' | 'center';
const fits: Record<ResizeMode, ImageContentFit> = {
  cover: 'cover',
  contain: 'contain',
  stretch: 'fill',
  center: 'none',
};

interface Props {
  source?: ImageSource | null | false;
  /** Its size, its tint (`tintColor`) and where it stands. */
  style?: StyleProp<ImageStyle>;
  resizeMode?: ResizeMode;
  /** What it says to those who don't see it. Without it screen readers pass over the picture. */
  accessibilityLabel?: string;
  testID?: string;
}

const fixed = (length: unknown) => (typeof length === 'number' ? length : undefined);

/** Draws whatever a component is given as its icon or image; nothing when it is given none. */
export function Graphic({ source, style, resizeMode = 'contain', accessibilityLabel, testID }: Props) {
  const { tintColor, ...box } = StyleSheet.flatten(style) ?? {};
  // A colour that is given as undefined would take a picture's own.
  const tint = tintColor ? { color: tintColor as string } : {};
  const ownStop = useOwnStop();
  const described = { accessible: false, ...(accessibilityLabel && ownStop), testID };

  if (typeof source === 'function') {
    const Drawn = source;
    return (
      <View
        style={[styles.centred, box]}
        {...described}
        {...(accessibilityLabel && { accessibilityRole: 'image', accessibilityLabel })}
      >
        <Drawn width={fixed(box.width)} height={fixed(box.height)} {...tint} />
      </View>
    );
  }
  const address = typeof source === 'string' ? source : source && source.uri;
  if (!address) return null;
  return (
    <Image
      source={address}
      // A list shows another picture in the same place: never the old one until the new one has come.
      recyclingKey={address}
      contentFit={fits[resizeMode]}
      tintColor={tint.color}
      style={box}
      {...described}
      // A browser's reader says the address of a picture without any.
      accessibilityLabel={accessibilityLabel ?? ''}
    />
  );
}

const styles = StyleSheet.create({ centred: { alignItems: 'center', justifyContent: 'center' } });
