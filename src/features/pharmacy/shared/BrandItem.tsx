/*
 * Draws a bordered tile with a brand's logo and hands a press on it to the caller.
 */
import { StyleSheet } from 'react-native';
import { fastly } from '@/base/helpers/imageAddress';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { ProgressiveImage } from '@/components/media/ProgressiveImage';

interface Props {
  /**
   * Not drawn as text. It is just the label that assistive technology gets for the link.
   */
  title?: string;
  image?: string;
  onPress: () => void;
}

/**
 * Used both for the picture's address and for its style, so the size that is requested and the
 * size that is drawn stay equal.
 */
const LOGO_SIZE = { width: 84, height: 42 };

/** The logo of a brand. A press opens the brand. */
export function BrandItem({ title, image, onPress }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <Press
      accessibilityRole="link"
      accessibilityLabel={title}
      onPress={onPress}
      pressedOpacity={0.6}
      style={styles.tile}
    >
      <ProgressiveImage source={{ uri: fastly(image, LOGO_SIZE) }} showSmallDefaultLogo style={LOGO_SIZE} />
    </Press>
  );
}

const Styles = ({ border, colors }: TokenizedTheme) =>
  StyleSheet.create({
    tile: {
      minWidth: 100,
      height: 72,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderRadius: 8,
      borderColor: border.border_default,
      backgroundColor: colors.neutral_0,
    },
  });
