/** How the labels of one control are set. */
export interface LabelFit {
  fontSize: number;
  lineHeight: number;
  lines: 1 | 2;
}

interface SegmentText {
  label: string;
  /** What stands beside the label takes so much of the segment. */
  beside: number;
}

interface Room {
  /** Of one segment; 0 while it isn't known. */
  width: number;
  height: number;
  /** The size at which the labels are set if they fit. */
  size: number;
  smallest: number;
}

const LINE_RATIO = 1.25;
/** Down to this share of its size a label shrinks before it takes a second line. */
const SHRINKS_FIRST = 0.85;

const NARROW = new Set('וין׳., ');
const MEDIUM = new Set('גזנ״-');
const WIDE = new Set('משת');

function widthOfChar(char: string): number {
  if (NARROW.has(char)) return 0.28;
  if (MEDIUM.has(char)) return 0.47;
  return WIDE.has(char) ? 0.83 : 0.69;
}

/** About how wide a word is in our face, as a multiple of its type size. */
const widthOf = (text: string): number => Array.from(text).reduce((sum, char) => sum + widthOfChar(char), 0);

/** The width of a label that breaks where its lines come out shortest. */
function widthInTwo(label: string): number {
  const words = label.split(' ');
  const breaks = words
    .slice(1)
    .map((_, index) =>
      Math.max(widthOf(words.slice(0, index + 1).join(' ')), widthOf(words.slice(index + 1).join(' '))),
    );
  return Math.min(widthOf(label), ...breaks);
}

/** One size for all labels of a control, on two lines where one would make them too small. */
export function fitLabels(texts: readonly SegmentText[], { width, height, size, smallest }: Room): LabelFit {
  const largest = (measure: (label: string) => number) =>
    width === 0
      ? size
      : Math.min(size, ...texts.map(({ label, beside }) => (width - beside) / measure(label)));
  const onOne = largest(widthOf);
  const onTwo = Math.min(largest(widthInTwo), height / 2 / LINE_RATIO);
  const lines = onOne >= size * SHRINKS_FIRST || onOne >= onTwo ? 1 : 2;
  const fontSize = Math.max(smallest, lines === 1 ? onOne : onTwo);
  return { fontSize, lineHeight: Math.ceil(fontSize * LINE_RATIO), lines };
}
