import { neutral, teal } from '../../../src/base/theme/colors.ts';

const label = (field: string, size: number) => ({
  'text-field': ['get', field],
  'text-font': ['sans-serif'],
  'text-size': size,
});

/** The style of the map, with quiet colours so that the pin is easy to see. `data` is the URL of the map's shapes. */
export const mapStyle = (data: string) => {
  const source = (name: string, attribution?: string) => ({
    type: 'geojson',
    data: `${data}/${name}`,
    attribution,
  });
  /** The width of a line at three zoom levels, from a whole country to a street. */
  const lineWidth = (...[far, town, near]: [far: number, town: number, near: number]) => [
    'interpolate',
    ['linear'],
    ['zoom'],
    8,
    far,
    11,
    town,
    17,
    near,
  ];
  const line = { 'line-cap': 'round', 'line-join': 'round' };
  return {
    version: 8,
    sources: {
      land: source('land', 'Natural Earth'),
      roads: source('roads'),
      districts: source('districts'),
    },
    layers: [
      { id: 'sea', type: 'background', paint: { 'background-color': teal._50 } },
      { id: 'land', type: 'fill', source: 'land', paint: { 'fill-color': neutral._25 } },
      {
        id: 'road-edges',
        type: 'line',
        source: 'roads',
        layout: line,
        paint: { 'line-color': neutral._100, 'line-width': lineWidth(2.5, 6, 26) },
      },
      {
        id: 'roads',
        type: 'line',
        source: 'roads',
        layout: line,
        paint: { 'line-color': neutral.white, 'line-width': lineWidth(1.5, 4, 22) },
      },
      {
        id: 'road-names',
        type: 'symbol',
        source: 'roads',
        minzoom: 10,
        layout: { ...label('name', 11), 'symbol-placement': 'line' },
        paint: { 'text-color': neutral._600, 'text-halo-color': neutral.white, 'text-halo-width': 1.5 },
      },
      {
        id: 'district-names',
        type: 'symbol',
        source: 'districts',
        minzoom: 8,
        layout: label('name', 13),
        paint: { 'text-color': neutral._800, 'text-halo-color': neutral.white, 'text-halo-width': 1.5 },
      },
    ],
  };
};
