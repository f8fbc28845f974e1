import type { MapRegion } from './types';

type Bounds = [west: number, south: number, east: number, north: number];

export const toBounds = ({ latitude, longitude, latitudeDelta, longitudeDelta }: MapRegion): Bounds => [
  longitude - longitudeDelta / 2,
  latitude - latitudeDelta / 2,
  longitude + longitudeDelta / 2,
  latitude + latitudeDelta / 2,
];

export const toRegion = ([west, south, east, north]: Bounds): MapRegion => ({
  latitude: (south + north) / 2,
  longitude: (west + east) / 2,
  latitudeDelta: north - south,
  longitudeDelta: east - west,
});
