import type { Ref } from 'react';

/** What a map shows: the point in its middle, and how far it reaches in degrees. */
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
  /** What a screen reader calls it. */
  label: string;
  /** Where the look of the map and the addresses of its data stand. */
  styleAddress: string;
  /** Where it begins. From then on the person and `animateToRegion` move it. */
  initialRegion: MapRegion;
  /** The person has moved the map, and it stands still again. */
  onRegionChange: (region: MapRegion) => void;
}
