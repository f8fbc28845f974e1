import type { ImageProps } from 'expo-image';
import { useId, useState, type CSSProperties } from 'react';
import { StyleSheet, View } from 'react-native';

export type { ImageContentFit } from 'expo-image';

interface Props extends ImageProps {
  source?: string;
  contentPosition?: { left: string; top: string };
}

const whole: CSSProperties = { position: 'absolute', inset: 0, width: '100%', height: '100%' };

/**
 * A picture from an address. The phone's library works in a browser too, but draws each picture three times over until
 * it stands, which a page full of them feels.
 */
export function Image({
  source,
  contentFit = 'cover',
  contentPosition: place,
  tintColor,
  onLoad,
  onError,
  accessibilityLabel,
  recyclingKey,
  style,
  ...given
}: Props) {
  const tint = `tint${useId()}`;
  const [broken, setBroken] = useState<string>();
  return (
    <View {...given} style={[styles.box, style]}>
      {!!tintColor && (
        <svg width={0} height={0}>
          <filter id={tint}>
            <feFlood floodColor={String(tintColor)} />
            <feComposite in2="SourceAlpha" operator="in" />
          </filter>
        </svg>
      )}
      {!!source && broken !== source && (
        <img
          key={recyclingKey}
          src={source}
          alt={accessibilityLabel}
          loading="lazy"
          onLoad={({ currentTarget: { naturalWidth: width, naturalHeight: height } }) =>
            onLoad?.({ source: { width, height } } as never)
          }
          onError={() => {
            setBroken(source);
            onError?.({ error: '' });
          }}
          style={{
            ...whole,
            objectFit: contentFit,
            objectPosition: place && `${place.left} ${place.top}`,
            filter: tintColor ? `url(#${tint})` : undefined,
          }}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ box: { overflow: 'hidden' } });

/** The browser keeps pictures, and forgets them, by its own rules. */
export const pictureStore = {
  prefetch: (address: string) => Object.assign(new window.Image(), { src: address }).decode(),
  clear: async () => {},
};
