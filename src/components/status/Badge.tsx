import { subModuleCodes } from '@/base/constants/app';
import { useCustomTheme, type OrbiskTheme } from '@/base/theme/orbisk';
import type { AnyTheme } from '@/base/theme/pickStyles';
import type { ImageSource } from '../images/Graphic';
import type { BadgeType } from './badgeTypes';
import { Tag } from './Tag';

interface Props {
  text: string;
  type: BadgeType;
  leftImage?: ImageSource | null;
  rightImage?: ImageSource | null;
  /** Given by callers, but a badge has the letters of the core module everywhere. */
  theme?: AnyTheme;
}

export const BadgeStyle = ({ typography }: OrbiskTheme, { backgroundColor, color }: BadgeType) => ({
  container: { backgroundColor },
  text: { ...typography.subtle_12_semiBold, color },
  image: { tintColor: color },
});

/** A coloured label on a card or row. */
export function Badge({ text, type, leftImage, rightImage }: Props) {
  const styles = BadgeStyle(useCustomTheme(subModuleCodes.ZEKO), type);
  return (
    <Tag
      text={text}
      leftImage={leftImage}
      rightImage={rightImage}
      style={styles.container}
      textStyle={styles.text}
      imageStyle={styles.image}
    />
  );
}
