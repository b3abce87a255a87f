export { TabsLayout as default } from '@/app/tabs/tabsLayout';

/** Whoever is led to the tabs stands on Today at once, without a redirect. */
export const unstable_settings = { anchor: 'today' };
