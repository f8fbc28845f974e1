import { useState } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import { Image } from '@/platform/images';
import { renderAutomationIDs } from '../automation/ids';
import { PharmacyAutomationIds } from '../automation/pharmacyIds';
import { Graphic, type ImageSource } from '../images/Graphic';

interface Props {
  source?: { uri?: string | null } | null;
  /** Shown while the picture loads. */
  defaultSource?: ImageSource;
  style?: StyleProp<ViewStyle>;
  /** Added to `style` until the picture has loaded. */
  customDefaultStyle?: StyleProp<ViewStyle>;
  showSmallDefaultLogo?: boolean;
  /** Whether the logo is shown while there is no picture. */
  showDefaultLogo?: boolean;
  resizeMode?: 'contain' | 'cover' | 'stretch';
  testID?: string;
}

const { DEFAULT_LOGO } = PharmacyAutomationIds.CART_ITEM;
const { SMALL_DEFAULT_LOGO, LARGE_DEFAULT_LOGO } = PharmacyImages;

/** A picture from a server. The logo is shown until the picture has loaded, and stays if it can't be loaded. */
export function ProgressiveImage({
  source,
  showDefaultLogo = true,
  resizeMode = 'contain',
  testID = DEFAULT_LOGO,
  ...rest
}: Props) {
  const address = source?.uri || undefined;
  const [loadedAddress, setLoadedAddress] = useState<string>();
  const [failedAddress, setFailedAddress] = useState<string>();
  const isMissing = !address || failedAddress === address;
  const isLoaded = !isMissing && loadedAddress === address;

  function getPlaceholder() {
    if (isLoaded) return undefined;
    if (!isMissing) return showDefaultLogo ? (rest.defaultSource ?? LARGE_DEFAULT_LOGO) : undefined;
    if (showDefaultLogo) return rest.showSmallDefaultLogo ? SMALL_DEFAULT_LOGO : LARGE_DEFAULT_LOGO;
    return address && rest.defaultSource;
  }

  const box = StyleSheet.flatten([rest.style, !isLoaded && rest.customDefaultStyle]);
  return (
    <View style={[styles.frame, box]} {...renderAutomationIDs(testID)}>
      <Graphic source={getPlaceholder()} style={{ width: box?.width, height: box?.height }} />
      {!isMissing && (
        <Image
          source={address}
          contentFit={resizeMode === 'stretch' ? 'fill' : resizeMode}
          style={StyleSheet.absoluteFill}
          onLoad={() => setLoadedAddress(address)}
          onError={() => setFailedAddress(address)}
          accessibilityLabel=""
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
});
