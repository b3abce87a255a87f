/*
 * Builds a made-up town as GeoJSON once, when the module loads, and answers requests for two map
 * styles drawn from it. Both styles share the same shapes and differ only in colours. The `kind`
 * property of each feature ties it to the layer that filters for it, so a new kind also needs a
 * colour and a layer to be seen.
 */
import type { Feature, FeatureCollection, Position } from 'geojson';

export const MAP_STYLES = '/styles/';

/** The middle of a small made-up town by the sea. */
const [LONGITUDE, LATITUDE] = [34.7818, 32.0853];
/**
 * In degrees, like REACH and BLOCK: water lies west of this longitude, streets east of it.
 */
const SHORE = LONGITUDE - 0.016;
const REACH = 0.06;
const BLOCK = 0.003;

/**
 * Positions are longitude first, then latitude, as GeoJSON has them.
 */
const line = (kind: string, ...coordinates: Position[]): Feature => ({
  type: 'Feature',
  properties: { kind },
  geometry: { type: 'LineString', coordinates },
});
/**
 * The first corner is repeated at the end, since a GeoJSON ring must be closed.
 */
const area = (kind: string, [west, south, east, north]: [number, number, number, number]): Feature => ({
  type: 'Feature',
  properties: { kind },
  geometry: {
    type: 'Polygon',
    coordinates: [
      [
        [west, south],
        [east, south],
        [east, north],
        [west, north],
        [west, south],
      ],
    ],
  },
});

/**
 * 0.12 / 0.003 gives 40 steps, with offsets from -0.06 to 0.057. Each makes a line from west to
 * east and, where there is land, one from south to north.
 */
const streets = Array.from({ length: (2 * REACH) / BLOCK }, (_, index) => {
  const off = index * BLOCK - REACH;
  // Indexes 0, 5, 10 and so on are the wider roads.
  const kind = index % 5 === 0 ? 'road' : 'street';
  const along = line(kind, [SHORE, LATITUDE + off], [LONGITUDE + REACH, LATITUDE + off]);
  const up = [LONGITUDE + off, LATITUDE - REACH];
  // Offsets below -0.016 lie in the sea: steps 0 to 14 get no line to the north, and step 15, at
  // -0.015, is the first that does.
  return off < SHORE - LONGITUDE ? [along] : [along, line(kind, up, [LONGITUDE + off, LATITUDE + REACH])];
});

const town: FeatureCollection = {
  type: 'FeatureCollection',
  features: [
    area('water', [SHORE - 1, LATITUDE - 1, SHORE, LATITUDE + 1]),
    area('park', [LONGITUDE + 0.006, LATITUDE - 0.009, LONGITUDE + 0.015, LATITUDE - 0.003]),
    ...streets.flat(),
  ],
};

const COLORS = {
  positron: { land: '#f2f3f0', water: '#c2cdd2', park: '#e0e8d8', street: '#ffffff', road: '#ffffff' },
  dark: { land: '#121212', water: '#1b2730', park: '#182018', street: '#262626', road: '#333333' },
};

/**
 * Layers are painted in this order, so streets cover the park and roads cover the streets.
 */
const styleOf = (colors: (typeof COLORS)['dark']) => ({
  version: 8,
  sources: { town: { type: 'geojson', data: town, attribution: 'מפה לדוגמה' } },
  layers: [
    { id: 'background', type: 'background', paint: { 'background-color': colors.land } },
    ...(['water', 'park'] as const).map((kind) => ({
      id: kind,
      type: 'fill',
      source: 'town',
      filter: ['==', 'kind', kind],
      paint: { 'fill-color': colors[kind] },
    })),
    ...(['street', 'road'] as const).map((kind) => ({
      id: `highway_${kind}`,
      type: 'line',
      source: 'town',
      filter: ['==', 'kind', kind],
      paint: { 'line-color': colors[kind], 'line-width': kind === 'road' ? 7 : 3 },
    })),
    // The names of towns, as every such style has them; these ones have no letters.
    { id: 'place_town', type: 'symbol', source: 'town' },
  ],
});

/** What the maps of the app are drawn from, light and dark: a town that needs nobody else's service. */
export function answerMapStyle(request: Request): Response | undefined {
  // The prefix is cut off by its length and not checked, so callers must pass only addresses under
  // MAP_STYLES: "/styles/dark" gives "dark".
  const name = new URL(request.url).pathname.slice(MAP_STYLES.length);
  return name === 'positron' || name === 'dark' ? Response.json(styleOf(COLORS[name])) : undefined;
}
