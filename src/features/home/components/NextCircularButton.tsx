import { StyleSheet, useWindowDimensions, View, type StyleProp, type ViewStyle } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { isRTL } from '@/base/texts/language';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ProgressCircularButton } from '@/components/buttons/ProgressCircularButton';
import { Graphic } from '@/components/images/Graphic';

interface Props {
  /** The user's progress, from 0 to 100. */
  percentage: number;
  scrollTo: () => void;
  style?: StyleProp<ViewStyle>;
}

/** The button that opens the next slide, in a ring that shows the progress. */
export function NextCircularButton({ percentage, scrollTo, style }: Props) {
  const t = useText();
  const { surface } = useTokenizedTheme();
  const size = useWindowDimensions().height / 10;
  const styles = NextCircularButtonStyle(surface, size);
  return (
    <ProgressCircularButton
      size={size}
      percentage={percentage}
      scrollTo={scrollTo}
      fillColor={surface.surface_primary}
      innerViewColor="transparent"
      innerComponent={
        <View style={styles.button}>
          <Graphic source={CommonImages.ARROW_RIGHT_WHITE} style={isRTL() && styles.mirrored} />
        </View>
      }
      accessibilityLabel={t('CompleteProfile.Continue')}
      style={style}
    />
  );
}

const NextCircularButtonStyle = (surface: TokenizedTheme['surface'], size: number) =>
  StyleSheet.create({
    button: {
      width: size * 0.7,
      height: size * 0.7,
      borderRadius: size * 0.35,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: surface.surface_primary,
    },
    mirrored: { transform: [{ rotate: '180deg' }] },
  });
