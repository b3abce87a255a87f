import type { StyleProp, ViewStyle } from 'react-native';
import { t } from '@/session/i18n/t';
import { GLASS_ICON_BUTTON_MIN_TAP_TARGET, GLASS_NAVIGATION_CONTROL_SIZE } from '../press/roundControl';

/** Side inset of a sheet's header, body and footer. */
export const SHEET_INSET = 20;
export const SHEET_INSET_CLASSNAME = 'px-5';
export const SHEET_TOP_INSET = 32;
export const SHEET_TOP_INSET_CLASSNAME = 'pt-8';
/** Above a header without a title row. */
export const SHEET_BARE_TOP_INSET_CLASSNAME = 'pt-4';
/** Empty space under the last line of a body. */
export const SHEET_BODY_CLEARANCE = 24;
export const SHEET_FOOTER_SCRIM_RISE = 80;

export const MEASURED_SHEET_MIN_HEIGHT = 440;
const COMPACT_SHEET_HEIGHT = 356;
const PICKER_SHEET_HEIGHT = 616;
const GRID_SHEET_HEIGHT = 540;
export const SHEET_MAX_HEIGHT_RATIO = 0.88;

export const SHEET_CLOSE_LABEL = t('ui:sheet.close');
export const SHEET_CLOSE_CONTROL_SIZE = GLASS_NAVIGATION_CONTROL_SIZE;
export const SHEET_CLOSE_OVER_MEDIA_SIZE = 44;
export const NOTICE_DISMISS_SIZE = GLASS_NAVIGATION_CONTROL_SIZE;
/** Lifts the round controls so that they centre on the title's first line. */
export const SHEET_TITLE_CONTROL_LIFT = (GLASS_ICON_BUTTON_MIN_TAP_TARGET - 31) / 2;

export const SHEET_SURFACE_TINT_CLASSNAME = 'bg-card/90';
export const SHEET_GLASS_TINT_CLASSNAME = 'bg-card/20';

export const SHEET_TITLE_CLASSNAME = 'text-start font-sans-semibold text-2xl text-foreground';
export const SHEET_TITLE_CENTERED_CLASSNAME = 'text-center font-sans-semibold text-2xl text-foreground';
export const SHEET_SUBTITLE_CLASSNAME = 'text-start font-sans text-muted-foreground text-sm';
export const SHEET_SUBTITLE_CENTERED_CLASSNAME = 'text-center font-sans text-muted-foreground text-sm';
export const SHEET_HEADER_CLASSNAME = 'gap-3 pb-6';
/** A header column that ends in an accessory. */
export const SHEET_ACCESSORY_TAIL_CLASSNAME = 'gap-3 pb-2';
export const SHEET_EMPTY_HEADER_CLASSNAME = 'pt-5';
export const SHEET_HEADER_ROW_CLASSNAME = 'flex-row items-start gap-3';

/** A fading footer has a scrim in place of its border. */
export const sheetFooterClassName = (fade: boolean): string =>
  fade ? 'relative' : 'border-border/50 border-t';

export const sheetTopInset = (controlsOverMedia: boolean): string =>
  controlsOverMedia ? 'pt-5' : SHEET_TOP_INSET_CLASSNAME;

export function measuredSheetFloor(size: string): number | undefined {
  if (size === 'medium') return MEASURED_SHEET_MIN_HEIGHT;
  return size === 'fit' ? 0 : undefined;
}

export function fixedSheetHeight(size: string): number | undefined {
  if (size === 'compact') return COMPACT_SHEET_HEIGHT;
  if (size === 'picker') return PICKER_SHEET_HEIGHT;
  return size === 'grid' ? GRID_SHEET_HEIGHT : undefined;
}

export const clampSheetHeight = (height: number, windowHeight: number): number =>
  Math.min(height, windowHeight * SHEET_MAX_HEIGHT_RATIO);

export const sheetScrollContentStyle = (
  base: StyleProp<ViewStyle>,
  fitted: boolean,
  dockHeight: number,
): StyleProp<ViewStyle> => [
  base,
  fitted && { flexGrow: 0 },
  { paddingBottom: SHEET_BODY_CLEARANCE + dockHeight },
];
