/**
 * Where a key takes the focus in a list of tabs that runs from the right: arrows go the way they point, and from the
 * last tab on to the first. Other keys take it nowhere.
 */
export function rovingPlace(key: string, place: number, count: number): number | null {
  switch (key) {
    case 'ArrowLeft':
      return (place + 1) % count;
    case 'ArrowRight':
      return (place - 1 + count) % count;
    case 'Home':
      return 0;
    case 'End':
      return count - 1;
    default:
      return null;
  }
}
