import {
  LTR_ATTRIBUTE,
  LTR_LAYOUT_STYLE,
  LTR_TEXT_STYLE,
  RTL_ATTRIBUTE,
  RTL_ROOT_STYLE,
  RTL_TEXT_STYLE,
} from './direction';

export type Direction = 'rtl' | 'ltr';

/** For controls that can run against the app's direction: how they lay out their parts and align their texts. */
export const CONTROL_DIRECTIONS = {
  rtl: {
    view: { ...RTL_ATTRIBUTE, style: RTL_ROOT_STYLE },
    textStyle: RTL_TEXT_STYLE,
    startClassName: 'text-start',
  },
  ltr: {
    view: { ...LTR_ATTRIBUTE, style: LTR_LAYOUT_STYLE },
    textStyle: LTR_TEXT_STYLE,
    startClassName: 'text-end',
  },
};
