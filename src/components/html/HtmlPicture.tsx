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

/** As wide as its author says, else as it is by itself, and no wider than the text. Its room is there before it comes. */
export function HtmlPicture({ picture, onLink = openAddress }: Props) {
  const { address, text, link, width, height } = picture;
  const [own, setOwn] = useState<{ width: number; height: number }>();
  const told = width && height ? width / height : 2;
  const image = (
    <Image
      source={address}
      contentFit="contain"
      accessible={!!text && !link}
      accessibilityLabel={link ? '' : text}
      onLoad={({ source }) => source.width && source.height && setOwn(source)}
      style={{
        width: width ?? own?.width ?? '100%',
        maxWidth: '100%',
        aspectRatio: own ? own.width / own.height : told,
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
