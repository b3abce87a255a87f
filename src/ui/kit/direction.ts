/** Lays the children of a view out right to left. */
export const RTL_ROOT_STYLE = { direction: 'rtl' } as const;
/** Android takes a view's `left` for the start of the view around it: that one wears this where the left is meant. */
export const LTR_LAYOUT_STYLE = { direction: 'ltr' } as const;

// Android aligns a text by `direction` and browsers by `writingDirection`, so the two go together.
export const RTL_TEXT_STYLE = { direction: 'rtl', writingDirection: 'rtl' } as const;
export const LTR_TEXT_STYLE = { direction: 'ltr', writingDirection: 'ltr' } as const;

export const HEBREW = /[\u0590-\u05ff]/;

/** Browsers resolve `start` and `end` of style objects by this attribute: set it where a style switches direction. */
export const RTL_ATTRIBUTE = { dir: 'rtl' };
export const LTR_ATTRIBUTE = { dir: 'ltr' };
