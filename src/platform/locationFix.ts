/** Accuracy in metres, −1 when unknown; the time in epoch milliseconds. */
export type LocationFix = { latitude: number; longitude: number; accuracy: number; at: number };

/** Phones and browsers tell a place in the same form. */
type Place = {
  coords: { latitude: number; longitude: number; accuracy: number | null };
  timestamp: number;
};

export const fixOf = ({ coords, timestamp }: Place): LocationFix => ({
  latitude: coords.latitude,
  longitude: coords.longitude,
  accuracy: coords.accuracy ?? -1,
  at: timestamp,
});

/** What a background task was handed by `location.startUpdates`. */
export function fixesIn(data: unknown): LocationFix[] {
  const { locations } = (data ?? {}) as { locations?: unknown };
  return Array.isArray(locations) ? locations.map(fixOf) : [];
}
