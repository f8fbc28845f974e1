import { useState } from 'react';
import { Image } from '@/platform/images';
import { openAddress } from '@/platform/openAddress';
import { Press } from '../buttons/Press';
import type { TextPicture } from './paragraphs';

interface Props {
  picture: TextPicture;
  /** Opens the link of the picture. By default the device opens it. */
  onLink?: (address: string) => void;
}

/**
 * A picture in a text. It has the width from the HTML or else its own, but is never wider than the text. Its space is
 * reserved while it loads.
 */
export function HtmlPicture({ picture, onLink = openAddress }: Props) {
  const { address, text, link, width, height } = picture;
  const [naturalSize, setNaturalSize] = useState<{ width: number; height: number }>();
  const declaredRatio = width && height ? width / height : 2;
  const image = (
    <Image
      source={address}
      contentFit="contain"
      accessible={!!text && !link}
      accessibilityLabel={link ? '' : text}
      onLoad={({ source }) => source.width && source.height && setNaturalSize(source)}
      style={{
        width: width ?? naturalSize?.width ?? '100%',
        maxWidth: '100%',
        aspectRatio: naturalSize ? naturalSize.width / naturalSize.height : declaredRatio,
      }}
    />
  );
  if (!link) return image;
  return (
    <Press accessibilityRole="link" accessibilityLabel={text || link} onPress={() => void onLink(link)}>
      {image}
    </Press>
  );
}
