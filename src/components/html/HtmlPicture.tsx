import { useState } from 'react';
import { Image } from '@/platform/images';
import { openAddress } from '@/platform/openAddress';
import { Press } from '../buttons/Press';
import type { TextPicture } from './paragraphs';

interface Props {
  picture: TextPicture;
  /** Opens the address behind it. Without it the device does. */
  onLink?: (address: string) => void;
}

/** As large as it is by itself, but no wider than the text. Until it has come it has the room that its author says. */
export function HtmlPicture({
  picture: { address, text, link, width, height },
  onLink = openAddress,
}: Props) {
  const [size, setSize] = useState({ width, height });
  const ratio = size.width && size.height ? size.width / size.height : 2;
  const image = (
    <Image
      source={address}
      contentFit="contain"
      accessible={!!text && !link}
      accessibilityLabel={link ? '' : text}
      onLoad={({ source }) => source.width && source.height && setSize(source)}
      style={{ width: size.width ?? '100%', maxWidth: '100%', aspectRatio: ratio }}
    />
  );
  if (!link) return image;
  return (
    <Press accessibilityRole="link" accessibilityLabel={text} onPress={() => void onLink(link)}>
      {image}
    </Press>
  );
}
