/** A click may tremble so far, in pixels. */
const SLACK = 5;
/** Who has pulled a page so far wants the next one. */
const TURNS_PAGE = 50;

/** Lets a mouse pull the pages of a scrolling element as a finger does, until the signal comes. */
export function dragByMouse(
  element: HTMLElement,
  hold: (isHeld: boolean) => void,
  signal: AbortSignal,
): void {
  let from: { x: number; left: number } | null = null;
  let moved = false;

  const onDown = ({ pointerType, button, clientX }: PointerEvent) => {
    moved = false;
    if (pointerType === 'mouse' && button === 0) from = { x: clientX, left: element.scrollLeft };
  };
  const onMove = ({ clientX }: PointerEvent) => {
    if (!from || (!moved && Math.abs(clientX - from.x) < SLACK)) return;
    if (!moved) {
      moved = true;
      hold(true);
      element.style.scrollSnapType = 'none';
    }
    element.scrollLeft = from.left + from.x - clientX;
  };
  const onUp = ({ clientX }: PointerEvent) => {
    if (from && moved) {
      hold(false);
      const pulled = from.x - clientX;
      const turn = Math.abs(pulled) > TURNS_PAGE ? Math.sign(pulled) : 0;
      element.scroll({ left: from.left + turn * element.clientWidth, behavior: 'smooth' });
    }
    from = null;
  };
  const onRest = () => {
    if (!from) element.style.scrollSnapType = '';
  };
  // Browsers click what was pressed, however far it was pulled since.
  const onClick = (event: MouseEvent) => {
    if (moved) event.stopPropagation();
  };

  element.addEventListener('pointerdown', onDown, { signal });
  element.addEventListener('scrollend', onRest, { signal });
  element.addEventListener('click', onClick, { signal, capture: true });
  element.addEventListener('dragstart', (event) => event.preventDefault(), { signal });
  window.addEventListener('pointermove', onMove, { signal });
  window.addEventListener('pointerup', onUp, { signal });
}
