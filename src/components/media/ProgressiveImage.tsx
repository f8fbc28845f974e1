import { useState } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import { PharmacyAutomationIds } from '../automation/pharmacyIds';
import { Image } from '@/platform/images';
import { renderAutomationIDs } from '../automation/ids';
import { Graphic, type ImageSource } from '../images/Graphic';

interface Props {
  source?: { uri?: string | null } | null;
  /** Shown while the picture loads. */
  defaultSource?: ImageSource;
  style?: StyleProp<ViewStyle>;
  /** Added until the picture has loaded. */
  customDefaultStyle?: StyleProp<ViewStyle>;
  showSmallDefaultLogo?: boolean;
  /** Whether the logo stands where no picture is. */
  showDefaultLogo?: boolean;
  resizeMode?: 'contain' | 'cover' | 'stretch';
  testID?: string;
}

const { DEFAULT_LOGO } = PharmacyAutomationIds.CART_ITEM;
const { SMALL_DEFAULT_LOGO, LARGE_DEFAULT_LOGO } = PharmacyImages;

/** A picture from a server, with the logo in its place until it has come, and for good when it doesn't come. */
export function ProgressiveImage({
  source,
  showDefaultLogo = true,
  resizeMode = 'contain',
  testID = DEFAULT_LOGO,
  ...given
}: Props) {
  const address = source?.uri || undefined;
  const [loaded, setLoaded] = useState<string>();
  const [failed, setFailed] = useState<string>();
  const isMissing = !address || failed === address;
  const isLoaded = !isMissing && loaded === address;

  function substitute() {
    if (isLoaded) return undefined;
    if (!isMissing) return showDefaultLogo ? (given.defaultSource ?? LARGE_DEFAULT_LOGO) : undefined;
    if (showDefaultLogo) return given.showSmallDefaultLogo ? SMALL_DEFAULT_LOGO : LARGE_DEFAULT_LOGO;
    return address && given.defaultSource;
  }

  const box = StyleSheet.flatten([given.style, !isLoaded && given.customDefaultStyle]);
  return (
    <View style={[styles.frame, box]} {...renderAutomationIDs(testID)}>
      <Graphic source={substitute()} style={{ width: box?.width, height: box?.height }} />
      {!isMissing && (
        <Image
          source={address}
          contentFit={resizeMode === 'stretch' ? 'fill' : resizeMode}
          style={StyleSheet.absoluteFill}
          onLoad={() => setLoaded(address)}
          onError={() => setFailed(address)}
          accessibilityLabel=""
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
});
