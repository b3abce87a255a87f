import { usePathname } from 'expo-router';
import { useState } from 'react';
import { APP_TABS } from './tabList';

/** The place of the tab in view. Under another screen it stays where it was, so that nothing moves on the way back. */
export function useActiveTab(): number {
  const path = usePathname();
  const shown = APP_TABS.findIndex(({ href }) => href === path);
  const [last, setLast] = useState(Math.max(0, shown));
  if (shown >= 0 && shown !== last) setLast(shown);
  return shown >= 0 ? shown : last;
}
