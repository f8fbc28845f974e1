/*
 * Turns a badge type into the colours of a `Tag` and renders that. A type given by name is looked
 * up in the map that `BadgeTypes` builds from the current theme, while a type given as an object
 * supplies its two colours directly.
 */
import { subModuleCodes } from '@/base/constants/app';
import { useCustomTheme, type OrbiskTheme } from '@/base/theme/orbisk';
import type { ImageSource } from '../images/Graphic';
import { BadgeTypes, type BadgeType, type BadgeTypeName } from './badgeTypes';
import { Tag } from './Tag';

interface Props {
  text: string;
  type: BadgeTypeName | BadgeType;
  leftImage?: ImageSource | null;
  rightImage?: ImageSource | null;
  /** 0 shows the whole text. */
  numberOfLines?: number;
}

/**
 * One colour serves both the text and the tint of the images, so an icon is drawn in the text's
 * colour and loses its own.
 */
export const BadgeStyle = ({ typography }: OrbiskTheme, { backgroundColor, color }: BadgeType) => ({
  container: { backgroundColor },
  text: { ...typography.subtle_12_semiBold, color },
  image: { tintColor: color },
});

/** A coloured label on a card or row. */
export function Badge({ text, type, leftImage, rightImage, numberOfLines = 1 }: Props) {
  const theme = useCustomTheme(subModuleCodes.ZEKO);
  const styles = BadgeStyle(theme, typeof type === 'string' ? BadgeTypes(theme)[type] : type);
  return (
    <Tag
      text={text}
      leftImage={leftImage}
      rightImage={rightImage}
      numberOfLines={numberOfLines}
      style={styles.container}
      textStyle={styles.text}
      imageStyle={styles.image}
    />
  );
}
