import type { touchOf as onPhone } from './touchOf';

/** A browser tells of a press by a click, which counts nothing where no pointer made it. */
export const touchOf: typeof onPhone = (event) => {
  const click: unknown = event?.nativeEvent;
  return click instanceof MouseEvent && click.detail > 0
    ? { at: click.timeStamp, x: click.pageX, y: click.pageY }
    : null;
};
