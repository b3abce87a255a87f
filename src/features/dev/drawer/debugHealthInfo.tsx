import { useState } from 'react';
import { deviceStepsWindow } from '@/contracts/health/steps';
import { debugHealthFacts } from '@/domain/dev/healthFacts';
import { useAppleHealth } from '@/domain/walks/useAppleHealth';
import { useDeviceSteps } from '@/domain/walks/useDeviceSteps';
import { t } from '@/session/i18n/t';
import { useBootstrap } from '@/session/query/useBootstrap';
import { DebugFacts } from './debugFacts';

/** What the device says of the trainee's steps. */
export function DebugHealthInfo() {
  const health = useAppleHealth({ autoRefresh: false });
  const { steps } = useDeviceSteps({ sync: false });
  const { timezone: timeZone, dayStartHour } = useBootstrap(false).data ?? {};
  const [now] = useState(() => new Date());
  const facts = debugHealthFacts({
    ...health,
    unpromptedPermissions: !health.activityHistoryAccess,
    deviceSteps: steps,
    window:
      timeZone && dayStartHour !== undefined
        ? { ...deviceStepsWindow(now, { timeZone, dayStartHour }), timeZone }
        : null,
  });
  return <DebugFacts title={t('app:settings.appleHealth')} facts={facts} />;
}
