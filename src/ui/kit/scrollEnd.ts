const QUIET_MS = 120;

/** Tells in a browser when a scroll of the element has ended, whoever moved it, until the signal comes. */
export function onScrollEnd(element: HTMLElement, ended: () => void, signal: AbortSignal): void {
  const options = { passive: true, signal };
  if ('onscrollend' in window) {
    element.addEventListener('scrollend', ended, options);
    return;
  }

  // Older browsers don't tell it: nothing has moved for a moment, and no finger is down.
  let isTouched = false;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const wait = () => {
    clearTimeout(timer);
    if (!signal.aborted) timer = setTimeout(() => isTouched || ended(), QUIET_MS);
  };
  const onTouch = ({ touches }: TouchEvent) => {
    isTouched = touches.length > 0;
    wait();
  };
  element.addEventListener('scroll', wait, options);
  for (const name of ['touchstart', 'touchend', 'touchcancel'] as const) {
    element.addEventListener(name, onTouch, options);
  }
  signal.addEventListener('abort', () => clearTimeout(timer));
}
