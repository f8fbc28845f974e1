/*
 * Renders a pressable icon, with an optional circle behind it, that calls `onShare` and does no
 * sharing itself. The circle comes first in the tree so that the icon is painted over it. Each
 * custom style follows the default one in its array and so wins wherever both set the same
 * property.
 */
import { StyleSheet, type ImageStyle, type StyleProp, type ViewStyle } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import { useText } from '@/base/texts/text';
import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';
import { CommonAutomationIds } from '../automation/commonIds';
import { renderAutomationIDs } from '../automation/ids';
import { Press } from '../buttons/Press';
import { Graphic, type ResizeMode } from '../images/Graphic';

interface Props {
  onShare: () => void;
  showShadow?: boolean;
  /**
   * Applies to the icon only, not to the circle.
   */
  resizeMode?: ResizeMode;
  customContainerStyle?: StyleProp<ViewStyle>;
  customShadowStyle?: StyleProp<ImageStyle>;
  customShareIconStyle?: StyleProp<ImageStyle>;
}

/** The share button that floats in the top corner of a details view. */
export function ShareIcon({ onShare, showShadow = true, resizeMode = 'contain', ...rest }: Props) {
  const t = useText();
  const styles = Styles(legacyTheme);
  // The button contains only images, so the label is what gives a screen reader something to say.
  return (
    <Press
      onPress={onShare}
      style={[styles.button, rest.customContainerStyle]}
      accessibilityLabel={t('ShareIcon.share')}
    >
      {showShadow && (
        <Graphic
          source={PharmacyImages.SHADOW_CIRCLE}
          style={[styles.shadow, rest.customShadowStyle]}
          {...renderAutomationIDs('SHADOW_CIRCLE')}
        />
      )}
      <Graphic
        source={CommonImages.ICON_SHARE}
        resizeMode={resizeMode}
        style={[styles.icon, rest.customShareIconStyle]}
        {...renderAutomationIDs(CommonAutomationIds.SHARE_ICON)}
      />
    </Press>
  );
}

/**
 * The circle is centred on the icon by its offset: it starts at -12 and is 40 wide, so its centre
 * is at 8, next to the icon's centre at 7.5. Being absolute, it adds nothing to the size of the
 * content. A new size for either image needs a new offset.
 */
const Styles = ({ colors }: LegacyTheme) =>
  StyleSheet.create({
    button: { position: 'absolute', top: 25, end: 25, zIndex: 1 },
    // A circle around the icon.
    shadow: { position: 'absolute', top: -12, start: -12, width: 40, height: 40 },
    icon: { width: 15, height: 15, tintColor: colors.text.textGreyColor },
  });
