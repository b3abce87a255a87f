/** Texts of the tabs, the plus menu, live pills and toasts. */
export const tabsTexts = {} as const;
