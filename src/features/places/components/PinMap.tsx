import type { ReactNode, Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { currentLanguage, useText } from '@/base/texts/text';
import { hexToRgba } from '@/base/theme/hexToRgba';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { MapView } from '@/platform/map';
import type { MapControls, MapRegion } from '@/platform/map/types';
import { settings } from '@/platform/settings';

interface Props {
  map: Ref<MapControls>;
  region: MapRegion;
  onRegionChange: (region: MapRegion) => void;
  onShowDevice: () => void;
  /** Shown on top of the map. */
  children: ReactNode;
}

/** A map that the user moves under a fixed pin. */
export function PinMap({ map, region, onRegionChange, onShowDevice, children }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.whole}>
      <MapView
        ref={map}
        label={t('EpharmacyAddress.map')}
        styleAddress={settings.mapStyle.replace('{language}', currentLanguage())}
        initialRegion={region}
        onRegionChange={onRegionChange}
      />
      <View style={styles.pin}>
        <Graphic source={CommonImages.MAP_PIN} style={styles.pinSize} />
      </View>
      <Press
        onPress={onShowDevice}
        pressedOpacity={0.6}
        accessibilityLabel={t('EpharmacyAddress.myLocation')}
        style={styles.device}
      >
        <Graphic source={CommonImages.GPS} style={styles.icon} />
      </Press>
      {children}
    </View>
  );
}

const Styles = ({ surface }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { flex: 1, overflow: 'hidden', backgroundColor: surface.page_background },
    // The tip of the pin is in the centre of the map.
    pin: {
      position: 'absolute',
      top: 0,
      bottom: '50%',
      start: 0,
      end: 0,
      alignItems: 'center',
      justifyContent: 'flex-end',
      pointerEvents: 'none',
    },
    pinSize: { width: 36, height: 44 },
    device: {
      position: 'absolute',
      end: 16,
      bottom: 24,
      width: 48,
      height: 48,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 24,
      backgroundColor: surface.surface_card,
      boxShadow: [{ offsetX: 0, offsetY: 2, blurRadius: 8, color: hexToRgba(surface.surface_shadow, 0.2) }],
    },
    icon: { width: 24, height: 24 },
  });
