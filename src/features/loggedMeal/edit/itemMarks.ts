/** A food by its place in the meal and its name: its id changes with every edit. */
export type ItemMark = { index: number; name: string | null };

/** Where the marked food stands by now; null when that can't be told. */
export function markedIndex(names: readonly (string | null)[], { index, name }: ItemMark): number | null {
  if (index < names.length && names[index] === name) return index;
  const places = names.flatMap((other, place) => (other === name ? place : []));
  return places.length === 1 ? (places[0] ?? null) : null;
}
