import { Camera, Map, type CameraRef } from '@maplibre/maplibre-react-native';
import { useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { toBounds, toRegion } from './bounds';
import type { MapRegion, MapViewProps } from './types';

/** A map that the user can move. It fills its parent view. */
export function MapView({ ref, label, styleAddress, initialRegion, onRegionChange }: MapViewProps) {
  const camera = useRef<CameraRef>(null);
  // A map can't be moved while it is loading, so remember the region until then.
  const requestedRegion = useRef<MapRegion>(undefined);
  useImperativeHandle(ref, () => ({
    animateToRegion(region, duration) {
      requestedRegion.current = region;
      camera.current?.fitBounds(toBounds(region), { duration, easing: 'ease' });
    },
  }));
  return (
    <Map
      style={StyleSheet.absoluteFill}
      mapStyle={styleAddress}
      accessibilityLabel={label}
      touchPitch={false}
      touchRotate={false}
      onDidFinishLoadingMap={() =>
        requestedRegion.current &&
        camera.current?.fitBounds(toBounds(requestedRegion.current), { duration: 0 })
      }
      onRegionDidChange={({ nativeEvent }) => {
        if (!nativeEvent.userInteraction) return;
        requestedRegion.current = undefined;
        onRegionChange(toRegion(nativeEvent.bounds));
      }}
    >
      <Camera ref={camera} initialViewState={{ bounds: toBounds(initialRegion) }} />
    </Map>
  );
}
