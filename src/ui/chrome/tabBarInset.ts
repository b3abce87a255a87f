import { createContext, use } from 'react';

/** The height that the app's own tab bar last reported; 0 until then and outside the tabs. */
export const WebTabBarInsetContext = createContext(0);

export const useWebTabBarInset = (): number => use(WebTabBarInsetContext);
