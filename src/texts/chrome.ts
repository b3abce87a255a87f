/** Texts of screen frames, headers, menus and the rest timer. */
export const chromeTexts = {} as const;
