import { UMO_GLYPHS } from '@/ui/chrome/umoGlyphs';

/** A closed polygon of `SPLASH_N` points: x0, y0, x1, y1 … */
export type Outline = Float32Array;

export const SPLASH_N = 256;

const STAR =
  'M813.5 715.9C814.4 713 815.2 710.1 816 707C821.2 687.8 838.7 687.8 843.9 707C857.8 759 881.8 784 931.9 798.4C950.4 803.7 950.4 821.9 931.9 827.2C881.8 841.6 857.8 866.6 843.9 918.6C838.7 937.8 821.2 937.8 816 918.6C802.1 866.6 778.1 841.6 728 827.2C709.5 821.9 709.5 803.7 728 798.4C775.1 784.8 799.2 761.9 813.5 715.9Z';
const FLEX =
  'M700 338C762 314 846 330 864 392C876 436 868 476 860 510C902 598 958 712 960 800C962 884 914 950 836 972C756 994 646 984 566 958C486 984 400 1000 332 990C296 984 286 950 284 900C282 840 286 790 304 752C350 694 430 656 516 642C580 596 684 604 728 664C744 640 748 600 740 560C690 562 650 536 640 480C628 410 640 362 700 338Z';
const FLEXED =
  'M654 352C716 326 800 340 820 400C834 444 828 484 820 516C880 598 954 708 960 796C965 884 914 950 836 972C756 994 646 984 566 962C486 990 400 1004 332 994C296 988 286 952 284 902C282 842 286 786 304 744C350 682 420 640 492 616C550 540 662 540 712 650C722 626 718 596 704 566C652 570 610 546 598 490C586 422 596 376 654 352Z';

const CURVE_STEPS = 16;

type Point = readonly [x: number, y: number];

/** Path data as a fine polygon that ends where it began. */
function flatten(path: string): Point[] {
  const points: Point[] = [];
  for (const [, segment = ''] of path.matchAll(/[MLC]([^MLCZ]+)/g)) {
    const [x1 = 0, y1 = 0, x2, y2 = 0, x3 = 0, y3 = 0] = segment.split(' ').map(Number);
    if (x2 === undefined) {
      points.push([x1, y1]);
      continue;
    }
    const [x0, y0] = points.at(-1) ?? [x1, y1];
    for (let step = 1; step <= CURVE_STEPS; step++) {
      const t = step / CURVE_STEPS;
      const u = 1 - t;
      const curve = (a: number, b: number, c: number, d: number) =>
        u * u * u * a + 3 * u * u * t * b + 3 * u * t * t * c + t * t * t * d;
      points.push([curve(x0, x1, x2, x3), curve(y0, y1, y2, y3)]);
    }
  }
  return points.concat(points.slice(0, 1));
}

/** A drawn path as `SPLASH_N` points at equal steps, so that any two outlines blend point by point. */
function outline(path: string): Outline {
  const corners = flatten(path);
  const edges = corners.map(([x, y], i) => {
    const [fromX, fromY] = corners.at(i - 1) ?? [x, y];
    return { fromX, fromY, x, y, length: Math.hypot(x - fromX, y - fromY) };
  });
  const step = edges.reduce((sum, edge) => sum + edge.length, 0) / SPLASH_N;
  const points: number[] = [];
  let due = 0;
  for (const { fromX, fromY, x, y, length } of edges) {
    for (; due < length && points.length < SPLASH_N * 2; due += step) {
      points.push(fromX + ((x - fromX) * due) / length, fromY + ((y - fromY) * due) / length);
    }
    due -= length;
  }
  return Float32Array.from(points);
}

const placed = (shape: Outline, scale: number, dx: number, dy: number): Outline =>
  shape.map((value, i) => value * scale + (i % 2 ? dy : dx));

const star = outline(STAR);

/** The large shape: a star, an arm that flexes, and the mark's bowl. */
export const SPLASH_A = [
  placed(star, 2.35, -1410, -1310),
  outline(FLEX),
  outline(UMO_GLYPHS.bowl),
  outline(FLEXED),
] as const;
/** The small shape: a star that follows, and the mark's stem. */
export const SPLASH_B = [star, placed(star, 1, -221.9, -247.3), outline(UMO_GLYPHS.stem)] as const;
