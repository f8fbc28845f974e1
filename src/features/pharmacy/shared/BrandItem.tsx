import { StyleSheet } from 'react-native';
import { fastly } from '@/base/helpers/imageAddress';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { ProgressiveImage } from '@/components/media/ProgressiveImage';

interface Props {
  title?: string;
  image?: string;
  onPress: () => void;
}

const SIGN = { width: 84, height: 42 };

/** The logo of a brand, which opens it. */
export function BrandItem({ title, image, onPress }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <Press
      accessibilityRole="link"
      accessibilityLabel={title}
      onPress={onPress}
      heldOpacity={0.6}
      style={styles.tile}
    >
      <ProgressiveImage source={{ uri: fastly(image, SIGN) }} showSmallDefaultLogo style={SIGN} />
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
