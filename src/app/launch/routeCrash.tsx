/*
 * Reports the error and offers the router's `retry` on the shared retry screen. As the app's
 * providers are gone with it, the gesture root, text direction and safe area are set up here
 * again.
 */
import type { ErrorBoundaryProps } from 'expo-router';
import { useEffect } from 'react';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { GestureRoot } from '@/platform/gestureRoot';
import { reportClientError } from '@/session/analytics/errorCapture';
import { analytics } from '@/session/analytics/tracker';
import { t } from '@/session/i18n/t';
import { RTL_ATTRIBUTE, RTL_ROOT_STYLE } from '@/ui/kit/direction';
import { RetryScreen } from './retryScreen';

/** Takes the place of the whole app, its providers included, when a screen fails to draw. */
export function RouteCrash({ error, retry }: ErrorBoundaryProps) {
  // Tied to the error object, so drawing again tells nothing new, while another crash is told even
  // if its message is the same.
  useEffect(() => {
    reportClientError(error, 'render', false);
    analytics.track('error_shown', { code: 'route_error_boundary' });
  }, [error]);

  // The initial metrics give the insets at once; without them the provider draws no children until
  // it has measured.
  return (
    <GestureRoot {...RTL_ATTRIBUTE} style={[{ flex: 1 }, RTL_ROOT_STYLE]}>
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>
        <RetryScreen
          testID="route-crash"
          retryTestID="route-crash-retry"
          title={t('app:routeCrash.title')}
          body={t('app:routeCrash.body')}
          onRetry={retry}
        />
      </SafeAreaProvider>
    </GestureRoot>
  );
}
