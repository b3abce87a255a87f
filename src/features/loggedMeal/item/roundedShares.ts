/** Whole percents that make exactly 100: the missing points go to what lost most by rounding. Nothing has no shares. */
export function roundedShares(values: readonly number[]): number[] {
  const total = values.reduce((sum, value) => sum + value, 0);
  if (total <= 0) return [];
  const exact = values.map((value) => (value / total) * 100);
  const missing = 100 - exact.reduce((sum, share) => sum + Math.floor(share), 0);
  const lost = exact.map((share, place) => ({ place, lost: share - Math.floor(share) }));
  const favoured = lost
    .sort((one, other) => other.lost - one.lost)
    .slice(0, missing)
    .map(({ place }) => place);
  return exact.map((share, place) => Math.floor(share) + (favoured.includes(place) ? 1 : 0));
}
