import type { ImageProps } from 'expo-image';
import { useId, useState, type CSSProperties } from 'react';
import { StyleSheet, View } from 'react-native';

export type { ImageContentFit } from 'expo-image';

interface Props extends ImageProps {
  source?: string;
  contentPosition?: { left: string; top: string };
}

const fullSize: CSSProperties = { position: 'absolute', inset: 0, width: '100%', height: '100%' };

/**
 * An image from a URL. The library for phones also supports browsers, but renders each image three times until it is
 * shown, which slows down pages with many images.
 */
export function Image({
  source,
  contentFit = 'cover',
  contentPosition: position,
  tintColor,
  onLoad,
  onError,
  accessibilityLabel,
  recyclingKey,
  style,
  ...rest
}: Props) {
  const tintId = `tint${useId()}`;
  const [brokenSource, setBrokenSource] = useState<string>();
  return (
    <View {...rest} style={[styles.box, style]}>
      {!!tintColor && (
        <svg width={0} height={0}>
          <filter id={tintId}>
            <feFlood floodColor={String(tintColor)} />
            <feComposite in2="SourceAlpha" operator="in" />
          </filter>
        </svg>
      )}
      {!!source && brokenSource !== source && (
        <img
          key={recyclingKey}
          src={source}
          alt={accessibilityLabel}
          loading="lazy"
          // Otherwise a mouse would drag a copy of the image instead of swiping to the next one.
          draggable={false}
          onLoad={({ currentTarget: { naturalWidth: width, naturalHeight: height } }) =>
            onLoad?.({ source: { width, height } } as never)
          }
          onError={() => {
            setBrokenSource(source);
            onError?.({ error: '' });
          }}
          style={{
            ...fullSize,
            objectFit: contentFit,
            objectPosition: position && `${position.left} ${position.top}`,
            filter: tintColor ? `url(#${tintId})` : undefined,
          }}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ box: { overflow: 'hidden' } });

/** The browser manages its image cache itself. */
export const imageCache = {
  prefetch: (address: string) => Object.assign(new window.Image(), { src: address }).decode(),
  clear: async () => {},
};
