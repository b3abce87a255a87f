import { type ActivityMode, activityModeFrom } from '@/domain/walks/activityModes';
import { t } from '@/session/i18n/t';
import type { TextKey } from '@/texts/texts';

// A walk that another app has tracked may go on here. This phone's health store doesn't tell of one as it ends: whoever
// builds on one that does chooses and words the notification with these rules, and adds the `accountScope`.

interface MirroredActivity {
  id: string;
  mode: ActivityMode;
  minutes: number;
  distanceKm: number | null;
  startedAt: string;
}

interface MirrorCandidate {
  endedAt: Date;
  entry: MirroredActivity;
  /** The app that has tracked it. */
  sourceBundleId: string;
}

const MIRROR_FRESHNESS_MS = 3 * 60 * 60 * 1000;
const MIRROR_SEEN_LIMIT = 20;
const LEAST_MINUTES = 5;
const LEAST_KM = 0.2;

const isLongEnough = ({ mode, minutes, distanceKm }: MirroredActivity): boolean =>
  minutes >= LEAST_MINUTES && (mode === 'cycle' || (distanceKm ?? 0) >= LEAST_KM);

/** The last one that is worth a word. */
export function mirrorableActivity(
  candidates: readonly MirrorCandidate[],
  { seenIds, ownBundleId, now }: { seenIds: readonly string[]; ownBundleId: string; now: Date },
): MirroredActivity | null {
  const isFresh = ({ endedAt }: MirrorCandidate) => {
    const age = now.getTime() - endedAt.getTime();
    return age >= 0 && age <= MIRROR_FRESHNESS_MS;
  };
  return candidates
    .filter(({ sourceBundleId, entry }) => sourceBundleId !== ownBundleId && !seenIds.includes(entry.id))
    .filter((one) => isFresh(one) && isLongEnough(one.entry))
    .reduce<MirroredActivity | null>(
      (last, { entry }) => (last && Date.parse(entry.startedAt) <= Date.parse(last.startedAt) ? last : entry),
      null,
    );
}

/** The newest first. */
export const rememberMirrored = (seenIds: readonly string[], id: string): string[] =>
  [id, ...seenIds.filter((one) => one !== id)].slice(0, MIRROR_SEEN_LIMIT);

const TITLES: Record<ActivityMode, TextKey> = {
  walk: 'app:activity.mirror.titleWalk',
  run: 'app:activity.mirror.titleRun',
  cycle: 'app:activity.mirror.titleCycle',
};

export const mirrorNotificationContent = ({ id, mode, minutes, distanceKm: km }: MirroredActivity) => ({
  title: t(TITLES[mode]),
  body:
    km === null
      ? t('app:activity.mirror.bodyMinutes', { minutes, count: minutes })
      : t('app:activity.mirror.body', { km, minutes, count: minutes }),
  data: { type: 'activity_mirrored', mode, id },
});

/** What a press on it opens the walk with; null for another notification. */
export function mirrorNotificationRoute(data: Record<string, unknown>): { mode: ActivityMode } | null {
  const mode = data.type === 'activity_mirrored' ? activityModeFrom(data.mode) : null;
  return mode && { mode };
}
