import { TabsFrame } from './tabsFrame';
import { WebTabBar } from './webTabBar';

/** The tabs of a wide page, for mouse and keyboard. */
export const TabsWebLayout = () => (
  <TabsFrame animation="fade" foot={(onHeightChange) => <WebTabBar onHeightChange={onHeightChange} />} />
);
