import type { Ref } from 'react';

/** The visible part of a map: its centre, and its size in degrees. */
export interface MapRegion {
  latitude: number;
  longitude: number;
  latitudeDelta: number;
  longitudeDelta: number;
}

export interface MapControls {
  animateToRegion: (region: MapRegion, ms: number) => void;
}

export interface MapViewProps {
  ref?: Ref<MapControls>;
  /** The label for screen readers. */
  label: string;
  /** The URL of the map's style, which also contains the URLs of its data. */
  styleAddress: string;
  /** The first region. Afterwards only the user and `animateToRegion` move the map. */
  initialRegion: MapRegion;
  /** Called when the user has moved the map and the movement has ended. */
  onRegionChange: (region: MapRegion) => void;
}
