/**
 * Scrolls among views that come with the same update: the phone would carry out the command before it mounts them.
 * They stand by the second frame; the first may come while the update is still on its way. Answers how to call it off.
 */
export function onceMounted(scroll: () => void): () => void {
  let frame = requestAnimationFrame(() => {
    frame = requestAnimationFrame(scroll);
  });
  return () => cancelAnimationFrame(frame);
}
