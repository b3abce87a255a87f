'worklet';

export const clamp01 = (value: number) => Math.min(1, Math.max(0, value));

/** Finds where a rising curve meets its aim, for what Newton's method runs away from. */
function halve(missBy: (t: number) => number): number {
  let low = 0;
  let high = 1;
  for (let step = 0; step < 20; step++) {
    const middle = (low + high) / 2;
    if (missBy(middle) < 0) low = middle;
    else high = middle;
  }
  return (low + high) / 2;
}

/** The easing of a cubic Bézier timing curve from (0, 0) to (1, 1). Its values may overshoot. */
export function cubicBezier(x1: number, y1: number, x2: number, y2: number): (x: number) => number {
  const cx = 3 * x1;
  const bx = 3 * (x2 - x1) - cx;
  const ax = 1 - cx - bx;
  const cy = 3 * y1;
  const by = 3 * (y2 - y1) - cy;
  const ay = 1 - cy - by;

  return (x) => {
    'worklet';
    if (x <= 0) return 0;
    if (x >= 1) return 1;

    const height = (t: number) => ((ay * t + by) * t + cy) * t;
    const missBy = (t: number) => ((ax * t + bx) * t + cx) * t - x;
    let t = x;
    for (let step = 0; step < 8; step++) {
      const miss = missBy(t);
      if (Math.abs(miss) < 1e-5) return height(t);
      t -= miss / ((3 * ax * t + 2 * bx) * t + cx);
    }
    return height(halve(missBy));
  };
}
