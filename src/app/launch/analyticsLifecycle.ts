/*
 * Turns signals from the platform and the router into analytics calls for as long as the component
 * is mounted. One effect starts the tracker and follows app state, links and notification taps,
 * and stops them together on unmount; a second reports the screen's pattern when it changes. The
 * effects run in that order, so a launch in the foreground is recorded before its first screen.
 */
import { useSegments } from 'expo-router';
import { useEffect } from 'react';
import { currentAppState, onAppStateChange } from '@/platform/appState';
import { onIncomingLink } from '@/platform/incomingLinks';
import { type NotificationResponse, notifications } from '@/platform/notifications';
import { installErrorCapture } from '@/session/analytics/errorCapture';
import { analytics } from '@/session/analytics/tracker';
import { stopAll } from '@/session/stopAll';
import { routePatternOf } from './routePattern';

/** The development client opens a build by a link of its own. */
const DEVELOPMENT_CLIENT = 'expo-development-client';

/** Records what belongs to no single screen: visits, links, notification taps, screen names and uncaught errors. */
export function AnalyticsLifecycle(): null {
  useEffect(() => {
    // Comes first because followVisits may record the launch straight away.
    analytics.start();
    installErrorCapture();
    return stopAll([followVisits(), onIncomingLink(recordLink), followNotifications()]);
  }, []);

  const screen = routePatternOf(useSegments());
  useEffect(() => analytics.setScreen(screen), [screen]);

  return null;
}

function followVisits(): () => void {
  // Flips once per real change, so 'inactive' followed by 'background' is one departure. If the
  // app is not active at launch, its first arrival is recorded with false.
  let away = currentAppState() !== 'active';
  if (!away) analytics.foreground(true);
  return onAppStateChange((state) => {
    if (away === (state !== 'active')) return;
    away = !away;
    if (away) analytics.background();
    else analytics.foreground(false);
  });
}

function recordLink(url: string): void {
  if (url.includes(DEVELOPMENT_CLIENT)) return;
  analytics.track('deep_link_opened', { via: /^https?:/.test(url) ? 'universal' : 'scheme' });
}

function followNotifications(): () => void {
  try {
    return notifications.onResponse(recordNotification);
  } catch {
    // If listening throws, a stop that does nothing takes its place, so that visits and links are
    // still followed.
    return () => {};
  }
}

function recordNotification({ category, data }: NotificationResponse): void {
  // The data's kind counts only where the category is null or undefined, and may be of another
  // type than text.
  const kind = category ?? data.kind;
  analytics.track('notification_opened', { kind: typeof kind === 'string' ? kind : 'unknown' });
}
