export type Tilt = { x: number; y: number };

/** A desktop browser stands still. */
export const onTilt = (_listener: (tilt: Tilt) => void) => () => {};
