import type { Href, ImperativeRouter } from 'expo-router';

/** Closes the screen: back to where the trainee came from, or to the screen's home when nothing lies behind it. */
export function leaveRoute(
  router: Pick<ImperativeRouter, 'back' | 'canGoBack' | 'replace'>,
  home: Href,
): void {
  if (router.canGoBack()) router.back();
  else router.replace(home);
}
