import { type Href, useFocusEffect, useRouter } from 'expo-router';
import { useCallback } from 'react';

/** Leads to a tab from a page over the tabs that isn't to be seen. A `Redirect` would build all tabs a second time. */
export function TabInstead({ href }: { href: Href }): null {
  const router = useRouter();
  useFocusEffect(useCallback(() => router.dismissTo(href), [router, href]));
  return null;
}
