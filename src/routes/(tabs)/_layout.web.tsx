/*
 * On the web, a build setting picks one of two tab layouts as this module loads.
 */
import { TabsLayout } from '@/app/tabs/tabsLayout';
import { TabsWebLayout } from '@/app/tabs/webLayout';
import { WEB_TAB_LAYOUT } from '@/session/buildSettings';

export default WEB_TAB_LAYOUT ? TabsWebLayout : TabsLayout;

export const unstable_settings = { anchor: 'today' };
