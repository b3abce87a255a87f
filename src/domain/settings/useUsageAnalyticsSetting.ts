import { useEffect, useState } from 'react';
import { analytics } from '@/session/analytics/tracker';

/** Whether usage is recorded. Until the start has read the trainee's choice, it looks as if it were. */
export function useUsageAnalyticsSetting() {
  const [enabled, setShown] = useState(analytics.isEnabled);
  useEffect(() => {
    let isShown = true;
    analytics.start().then(() => isShown && setShown(analytics.isEnabled()));
    return () => {
      isShown = false;
    };
  }, []);
  return {
    enabled,
    setEnabled(on: boolean) {
      setShown(on);
      analytics.setEnabled(on);
    },
  };
}
