/*
 * Turns a snapshot of the health connection into labelled lines, in a fixed order, for the
 * development tools. It asks the phone nothing itself: all it knows comes in as one object. The
 * lines about rights appear only while the connection is on, and the window and the status line
 * only where there is one.
 */
import { formatTraineeTime } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import type { DevFact } from './fact';

interface HealthState {
  available: boolean;
  enabled: boolean;
  stepsGrantMissing: boolean;
  /** There are rights that the trainee was never asked for. */
  unpromptedPermissions: boolean;
  syncing: boolean;
  /**
   * Null reads as never sent, false as refused.
   */
  lastSyncCommitted: boolean | null;
  statusLine: string;
  deviceSteps: number | null;
  window: { startsAt: Date; endsAt: Date; timeZone: string } | null;
}

/** What the phone's health store and the way of the steps to the service look like now. */
export function debugHealthFacts(health: HealthState): DevFact[] {
  const { available, enabled, stepsGrantMissing, deviceSteps, window, statusLine } = health;
  const facts: DevFact[] = [
    {
      label: t('dev:health.available'),
      value: t(available ? 'dev:health.yes' : 'dev:health.no'),
      tone: available ? 'ok' : 'warn',
    },
    {
      label: t('dev:health.consent'),
      value: t(enabled ? 'dev:health.on' : 'dev:health.off'),
      tone: enabled ? 'ok' : 'muted',
    },
  ];
  if (enabled) {
    facts.push({
      label: t('dev:health.stepGrant'),
      value: t(stepsGrantMissing ? 'dev:health.neverAsked' : 'dev:health.asked'),
      tone: stepsGrantMissing ? 'warn' : 'ok',
    });
  }
  // Left out while the step right is missing, as the line above then already says that something
  // was never asked for.
  if (enabled && health.unpromptedPermissions && !stepsGrantMissing) {
    facts.push({ label: t('dev:health.otherGrants'), value: t('dev:health.neverAsked'), tone: 'muted' });
  }
  // A missing count is a warning only where the store is available and connected. A count of 0 is
  // no missing one: it is shown as 0 with the tone ok.
  facts.push(
    deviceSteps === null
      ? {
          label: t('dev:health.phoneCount'),
          value: t('dev:health.nothing'),
          tone: available && enabled ? 'warn' : 'muted',
        }
      : { label: t('dev:health.phoneCount'), value: String(deviceSteps), tone: 'ok', ltr: true },
  );
  // Both ends are told in the window's own time zone, which needn't be the phone's.
  if (window) {
    const { startsAt, endsAt, timeZone } = window;
    const times = [startsAt, endsAt].map((at) => formatTraineeTime(at.getTime(), timeZone));
    facts.push({ label: t('dev:health.window'), value: times.join('-'), ltr: true });
  }
  facts.push({ label: t('dev:health.lastSync'), ...lastSync(health) });
  if (statusLine) facts.push({ label: t('dev:health.statusLine'), value: statusLine, tone: 'muted' });
  return facts;
}

/**
 * A sync under way comes first and hides how the last one ended. Null has to be caught before the
 * truth test, or a phone that never sent anything would read as refused.
 */
function lastSync({ syncing, lastSyncCommitted }: HealthState): Pick<DevFact, 'value' | 'tone'> {
  if (syncing) return { value: t('dev:health.running'), tone: 'muted' };
  if (lastSyncCommitted === null) return { value: t('dev:health.never'), tone: 'ok' };
  return lastSyncCommitted
    ? { value: t('dev:health.committed'), tone: 'ok' }
    : { value: t('dev:health.refused'), tone: 'warn' };
}
