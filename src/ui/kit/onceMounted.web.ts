/** Browsers mount first, and what is scrolled at once isn't seen to jump. */
export function onceMounted(scroll: () => void): void {
  scroll();
}
