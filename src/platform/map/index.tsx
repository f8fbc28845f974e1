import { Camera, Map, type CameraRef } from '@maplibre/maplibre-react-native';
import { useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { toBounds, toRegion } from './bounds';
import type { MapRegion, MapViewProps } from './types';

/** A map that a person moves. It fills the box around it. */
export function MapView({ ref, label, styleAddress, initialRegion, onRegionChange }: MapViewProps) {
  const camera = useRef<CameraRef>(null);
  // A map that is still loading can't be moved, so the place is remembered until it is ready.
  const wanted = useRef<MapRegion>(undefined);
  useImperativeHandle(ref, () => ({
    animateToRegion(region, duration) {
      wanted.current = region;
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
        wanted.current && camera.current?.fitBounds(toBounds(wanted.current), { duration: 0 })
      }
      onRegionDidChange={({ nativeEvent }) => {
        if (!nativeEvent.userInteraction) return;
        wanted.current = undefined;
        onRegionChange(toRegion(nativeEvent.bounds));
      }}
    >
      <Camera ref={camera} initialViewState={{ bounds: toBounds(initialRegion) }} />
    </Map>
  );
}
