import { isShortPrefaceScreen, type PrefaceStep } from './stations';

/** The height of each station's copy, as far as it has been laid out. */
export type CopyHeights = Partial<Record<PrefaceStep, number>>;

export const SHEET_TOP_INSET = 24;
export const DOTS_HEIGHT = 7;
export const FOOT_HEIGHT = 114;
const LEAST_BOTTOM_INSET = 26;
const COPY = { regular: { gap: 34, least: 164 }, short: { gap: 22, least: 0 } };

/** The box in which the scene is composed; what lies below `content` may go behind the sheet. */
export const COMPOSITION = { width: 329, height: 440, content: 426 };
const SCENE_OVERLAP = 28;
const CLEAR_MARGIN = 14;
const SHEET_GAP = 4;
const WIDTH_SHARE = 0.96;

/** The coach as he stands in the composition: the box he fills, and the width that he and his arms take. */
const UMO = { height: 376, bottom: 492, reach: 402, headRoom: 18, widthShare: 0.98 };

interface PrefaceRoom {
  width: number;
  height: number;
  topInset: number;
  bottomInset: number;
  copyHeights: CopyHeights;
}

/** Divides the window between the scene and the sheet, which is as tall as its longest copy at every station. */
export function prefaceLayout({ width, height, topInset, bottomInset, copyHeights }: PrefaceRoom) {
  const short = isShortPrefaceScreen(height);
  const copy = short ? COPY.short : COPY.regular;
  const copyHeight = Math.ceil(Math.max(copy.least, ...Object.values(copyHeights)));
  const footInset = Math.max(LEAST_BOTTOM_INSET, bottomInset);
  const sheetHeight = SHEET_TOP_INSET + DOTS_HEIGHT + copy.gap + copyHeight + FOOT_HEIGHT + footInset;

  const clearLine = topInset + CLEAR_MARGIN;
  const floor = height - sheetHeight - SHEET_GAP;
  const room = Math.max(0, floor - clearLine);
  const scale = Math.min(1, (width * WIDTH_SHARE) / COMPOSITION.width, room / COMPOSITION.content);
  const top = Math.max(clearLine, floor - COMPOSITION.content * scale);
  const unit = Math.max(scale, 0.01);
  const umoRoom = top + UMO.bottom * scale - clearLine - UMO.headRoom;
  return {
    copyGap: copy.gap,
    copyHeight,
    footInset,
    sheetHeight,
    sceneHeight: height - sheetHeight + SCENE_OVERLAP,
    scale,
    top,
    /** One slide, in composition units. */
    slideWidth: width / unit,
    /** The free room above the composition, in its own units. */
    slack: (top - clearLine) / unit,
    /** On short screens the composition shrinks and the coach makes up for it. */
    umoBoost: short
      ? Math.max(1, Math.min((UMO.widthShare * width) / UMO.reach, umoRoom / UMO.height) / unit)
      : 1,
  };
}

export type PrefaceLayout = ReturnType<typeof prefaceLayout>;
